/*
 * Adds and changes a group's slots, and calls off or restores single dates. The endpoints check
 * the right to the group, find the slot within it, check the request against the present state,
 * and then alter the record, log the step and announce the change. Edits of a slot are guarded by
 * a version, while cancellations are kept as exceptions beside the regular rule. The log gets a
 * reduced view, taken before and after an edit.
 */
import * as v from 'valibot';
import { Answer, Refusal } from '../../http/Answer';
import { type Call, endpoints } from '../../http/endpoints';
import { readForm, refuseFields } from '../../http/readForm';
import { dateOfId, datesBetween } from '../../meetings/dates';
import { directoryChanged, directoryOf } from '../../meetings/directory';
import type { Exception, Slot } from '../../meetings/records';
import { DAY_MS } from '../../rateLimits';
import type { World } from '../../world';
import { adminOfGroup } from '../groupRights';
import { beginnings, differences, logChange } from './changeLog';
import { accessFlags, editorView, slotVersion } from './editorView';
import { publicNote } from './formFields';
import { adminOfOpenGroup, slotsOf } from './groups';
import { MAX_SLOTS } from './options';
import { newSlotForm, slotChanges } from './slotForm';
import { addSlot, changeSlot } from './writeSlot';

const patchForm = v.object({
  ...slotChanges.entries,
  version: v.string(),
  replace_custom_rule: v.boolean(),
});

const cancellation = v.object({ occurrence_id: v.number(), note: publicNote() });

const NEEDS_PLACE = { 'location.city': ['Wpisz miasto.'] };

export const slotEndpoints = endpoints({
  'POST /api/admin/meetings/groups/{group_id}/slots': (call) => {
    const { world } = call;
    const { admin, group } = adminOfOpenGroup(call, call.path.group_id);
    const form = readForm(call, newSlotForm);
    // The form can't check this by itself, as it joins two fields.
    if (form.form !== 'online' && !form.location) refuseFields(NEEDS_PLACE);
    // With 19 slots a twentieth is added; with 20 the request is refused.
    if (slotsOf(world, group).length >= MAX_SLOTS) {
      throw new Refusal(409, 'too_many_slots', { detail: `Najwyżej ${MAX_SLOTS} terminów.` });
    }
    const slot = addSlot(world, group, form);
    logChange(world, admin, {
      groupId: group.id,
      action: 'slot_create',
      slotId: slot.id,
      changes: beginnings(loggedView(world, slot)),
    });
    directoryChanged(world, [slot]);
    return new Answer(201, editorView(world, admin, group));
  },

  'PATCH /api/admin/meetings/groups/{group_id}/slots/{slot_id}': (call) => {
    const { world, path } = call;
    const { admin, group } = adminOfOpenGroup(call, path.group_id);
    const slot = slotOf(call);
    // The version and the consent to replace a rule are split off, so that changeSlot gets nothing
    // but fields of the slot.
    const { version, replace_custom_rule, ...changes } = readForm(call, patchForm);
    // Compared before anything is altered. On a conflict the answer brings the current state, so
    // the editor can show what has changed.
    if (version !== slotVersion(directoryOf(world), slot)) {
      throw new Refusal(409, 'version_conflict', { state: editorView(world, admin, group) });
    }
    // A daily rule can't be made with the form, so replacing one needs explicit consent. Other
    // changes to such a slot pass, as they hold no recurrence.
    if (changes.recurrence && slot.recurrence.pattern === 'daily' && !replace_custom_rule) {
      refuseFields({ recurrence: ['Tę regułę zmienia administrator w panelu.'] });
    }
    // A change may leave out the form, and then the stored one counts. Turning an online slot
    // without a place into a hybrid one needs a location in the same request.
    const form = changes.form ?? slot.form;
    if (form !== 'online' && !changes.location && slot.location_id === null) {
      refuseFields(NEEDS_PLACE);
    }
    // Must be taken before changeSlot, or both sides of the comparison would show the new values.
    const before = loggedView(world, slot);
    changeSlot(world, slot, changes);
    logChange(world, admin, {
      groupId: group.id,
      action: 'slot_update',
      slotId: slot.id,
      changes: differences(before, loggedView(world, slot)),
    });
    directoryChanged(world, [slot]);
    return editorView(world, admin, group);
  },

  'POST /api/admin/meetings/groups/{group_id}/slots/{slot_id}/cancellations': (call) => {
    const { world, path } = call;
    const { admin, group } = adminOfGroup(call, path.group_id, 'any');
    const slot = slotOf(call);
    const { occurrence_id, note } = readForm(call, cancellation);
    // The id of a date tells its slot and regular day, so it is checked against the slot in the
    // path before use.
    const { slotId, regularDay } = dateOfId(occurrence_id);
    if (slotId !== slot.id) throw new Refusal(404, 'not_found');
    refusePast(world, slot, occurrence_id);
    const before = slot.exceptions.find(({ date }) => date === regularDay);
    if (before?.kind === 'cancelled') {
      throw new Refusal(409, 'already_cancelled', { detail: 'Ten termin jest już odwołany.' });
    }
    // Keeps the earlier exception inside the new one, so that restoring brings back what applied
    // before. With none, the spread adds nothing and before is undefined.
    setException(slot, regularDay, {
      ...before,
      date: regularDay,
      kind: 'cancelled',
      note,
      before,
    });
    logChange(world, admin, {
      groupId: group.id,
      action: 'occurrence_cancel',
      slotId: slot.id,
      changes: { date: [regularDay], note: [note] },
    });
    directoryChanged(world, [slot]);
    return new Answer(201, editorView(world, admin, group));
  },

  'DELETE /api/admin/meetings/groups/{group_id}/slots/{slot_id}/cancellations/{day}': (call) => {
    const { world, path } = call;
    const { admin, group } = adminOfGroup(call, path.group_id, 'any');
    const slot = slotOf(call);
    // The day is the regular one under which the exception is stored. A date without an exception
    // is answered like one that isn't cancelled.
    const cancelled = slot.exceptions.find(({ date }) => date === path.day);
    if (cancelled?.kind !== 'cancelled') throw new Refusal(409, 'not_cancelled');
    // Returns to the exception that the cancellation covered, or to the plain rule if there was
    // none.
    setException(slot, path.day, cancelled.before);
    logChange(world, admin, {
      groupId: group.id,
      action: 'occurrence_restore',
      slotId: slot.id,
      changes: { date: [path.day] },
    });
    directoryChanged(world, [slot]);
  },
});

/**
 * Matches the group as well as the slot, because the right was checked for the group in the path;
 * a slot of another group gives 404.
 */
function slotOf({ world, path }: Call<'group_id' | 'slot_id'>): Slot {
  const slot = directoryOf(world).slots.find(
    ({ id, group_id }) => String(id) === path.slot_id && String(group_id) === path.group_id,
  );
  if (!slot) throw new Refusal(404, 'not_found');
  return slot;
}

function refusePast(world: World, slot: Slot, dateId: number) {
  const now = world.now();
  // Looks 400 days ahead, so a date beyond that is refused too, as is one that starts at this very
  // moment.
  const coming = datesBetween(slot, now, now + 400 * DAY_MS);
  if (!coming.some(({ id, startMs }) => id === dateId && startMs > now)) {
    throw new Refusal(409, 'not_upcoming', { detail: 'Ten termin już się zaczął.' });
  }
}

/**
 * Keeps at most one exception for a day: the old one is dropped and the new one, if given, goes to
 * the end. The slot gets a new array, and the old one stays unchanged.
 */
function setException(slot: Slot, day: string, exception: Exception | undefined) {
  const others = slot.exceptions.filter(({ date }) => date !== day);
  slot.exceptions = exception ? [...others, exception] : others;
}

/** What the log tells of a slot; of how to join it, only whether it is there. */
function loggedView(world: World, slot: Slot) {
  // Left out are the ids, which the log entry holds separately, and the exceptions, which have
  // their own actions. Access is reduced to flags, so replacing one passcode with another shows no
  // difference.
  const { id: _, exceptions: _exceptions, access, group_id: _group, ...own } = slot;
  const flags = accessFlags(access);
  // A slot without a place finds nothing, and its three location entries are undefined.
  const place = directoryOf(world).locations.find(({ id }) => id === slot.location_id);
  return {
    ...own,
    'location.city': place?.city,
    'location.address': place?.address,
    'location.directions': place?.directions,
    'access.join_url': flags.join_url_host !== '',
    'access.meeting_id': flags.has_meeting_id,
    'access.passcode': flags.has_passcode,
    'access.contact_phone': flags.has_contact_phone,
  };
}
