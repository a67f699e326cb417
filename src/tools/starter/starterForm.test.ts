/*
 * Checks the rules of the starter form without drawing it. Most cases go through changesAfter,
 * which fills a form from a stored set, applies an edit and returns what would be saved; the rest
 * call the lock and the time check directly.
 */
import { describe, expect, it, vi } from 'vitest';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import { startcallText } from '@/reminders/records/starterSet';
import {
  buildChanges,
  hasInvalidTime,
  initialForm,
  type StarterFormValues,
  type StoredSet,
  startcallLock,
  visibleItems,
} from './starterForm';

// An empty module takes the place of the database, so the imports need no device.
vi.mock('@/device/database', () => ({}));

const ALL = visibleItems({ readings: true, gratitude: true, meetings: true });

const NEW: StoredSet = {
  ok: true,
  wizard: 'new',
  defaultLead: { set: false, lead: null },
  reading: null,
  gratitude: null,
  startcall: null,
  customCount: 0,
};

/**
 * The text is the one for two people, so startcallPeople can read the number back. Some cases also
 * use it as a stored reading or gratitude reminder, where just the switch and the time matter.
 */
const startcall = (change: Partial<ReminderDef> = {}): ReminderDef => ({
  id: 'startcall',
  text: startcallText(2),
  days: 'daily',
  hour: 17,
  minute: 30,
  enabled: true,
  ...change,
});

/** What is saved after the member has changed the form that they found. */
function changesAfter(
  change: (form: StarterFormValues) => Partial<StarterFormValues>,
  stored: StoredSet,
  visible = ALL,
) {
  // The same initial form serves as the base of the edit and of the comparison, as it does on the
  // screen.
  const initial = initialForm(stored);
  return buildChanges(initial, { ...initial, ...change(initial) }, stored, visible);
}
const asFound = () => ({});

describe('the first visit', () => {
  it('sets up everything that is on offer', () => {
    expect(changesAfter(asFound, NEW)).toEqual({
      reading: { enabled: true, hour: 8, minute: 0 },
      gratitude: { enabled: true, hour: 21, minute: 0 },
      startcall: { enabled: true, hour: 18, minute: 0, people: 1 },
      defaultLead: { lead: 60 },
    });
    // The call stays on offer when the other three are unavailable.
    const few = visibleItems({ readings: false, gratitude: false, meetings: false });
    expect(Object.keys(changesAfter(asFound, NEW, few))).toEqual(['startcall']);
  });

  it('remembers that the member wants nothing', () => {
    const allOff = (form: StarterFormValues) => ({
      reading: { ...form.reading, enabled: false },
      gratitude: { ...form.gratitude, enabled: false },
      startcall: { ...form.startcall, enabled: false },
      meetings: { ...form.meetings, enabled: false },
    });
    // The reminders that were never stored and are now off need no change, but the lead was never
    // set, so its null is saved.
    expect(changesAfter(allOff, NEW)).toEqual({ defaultLead: { lead: null } });
  });

  it('leaves out the call when there is no room for another reminder', () => {
    // Nine custom reminders leave room for one more; ten do not.
    expect(startcallLock({ ...NEW, customCount: 9 })).toBeNull();
    const full = { ...NEW, customCount: 10 };
    expect(initialForm(full).startcall.enabled).toBe(false);
    // Switches the call on against the lock, to show that buildChanges leaves it out by itself and
    // doesn't rely on the disabled switch.
    const on = ({ startcall }: StarterFormValues) => ({
      startcall: { ...startcall, enabled: true },
    });
    expect(changesAfter(on, full)).not.toHaveProperty('startcall');
  });
});

describe('a later visit', () => {
  const set = { ...NEW, defaultLead: { set: true, lead: null }, startcall: startcall() };

  it('sends only what was changed', () => {
    // A lead set to null reads as off, and the form falls back to 60 for the chips.
    expect(initialForm(set).meetings).toEqual({ enabled: false, lead: 60 });
    const stored = { ...set, reading: startcall({ kind: 'reading' }), gratitude: startcall() };
    expect(changesAfter(asFound, stored)).toEqual({});
    const morePeople = (form: StarterFormValues) => ({
      startcall: { ...form.startcall, people: 3 as const },
    });
    // One changed field sends the whole item, with its stored time of 17:30.
    expect(changesAfter(morePeople, stored)).toEqual({
      startcall: { enabled: true, hour: 17, minute: 30, people: 3 },
    });
  });

  it('keeps the time of what is switched off, whatever was typed', () => {
    // The hour is not a number here, as when the field is empty; the stored 17 must come out.
    const off = (form: StarterFormValues) => ({
      startcall: { ...form.startcall, enabled: false, hour: Number.NaN },
    });
    expect(changesAfter(off, set).startcall).toMatchObject({ enabled: false, hour: 17 });
  });

  it('only switches a reminder that the member has made their own', () => {
    // Weekdays instead of daily are enough to make the reminder the member's own.
    const own = { ...set, startcall: startcall({ days: [1, 2, 3, 4, 5] }) };
    expect(startcallLock(own)).toBe('user');
    const off = (form: StarterFormValues) => ({
      startcall: { ...form.startcall, enabled: false },
    });
    // No people in the change, so the member's own text isn't rebuilt from a number.
    expect(changesAfter(off, own).startcall).toEqual({ enabled: false, hour: 17, minute: 30 });
  });
});

it('asks for a time only where one is needed', () => {
  const form = initialForm(NEW);
  const timed = (hour: number, enabled = true) => ({
    ...form,
    reading: { enabled, hour, minute: 0 },
  });
  expect([23, 24, Number.NaN].map((hour) => hasInvalidTime(timed(hour), ALL))).toEqual([
    false,
    true,
    true,
  ]);
  // The same hour of 24 passes once the item is switched off, or is not on offer.
  expect(hasInvalidTime(timed(24, false), ALL)).toBe(false);
  expect(hasInvalidTime(timed(24), ['startcall'])).toBe(false);
});
