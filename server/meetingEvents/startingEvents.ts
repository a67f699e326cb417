/*
 * Builds the events that a new world starts with, on dates taken from the directory's slots, so
 * they lie ahead whenever the world begins. An entry whose slot or date isn't found is left out.
 * The entries don't pass through `checkedContent`, so they have to keep its rules by themselves,
 * such as consent for a member's anniversary.
 */
import { datesBetween } from '../meetings/dates';
import { directoryOf } from '../meetings/directory';
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { members } from '../worlds/members';
import type { EventContent, EventRecord } from './records';

const { ewa, marek } = members;

/** One event of each kind, for each audience. */
export function startingEvents(world: World): EventRecord[] {
  const { slots } = directoryOf(world);
  const now = world.now();

  const event = (
    count: number,
    slot_id: number,
    /** Which of the slot's coming dates. */
    nth: number,
    authorId: string,
    given: Partial<EventContent> & Pick<EventContent, 'kind'>,
  ): EventRecord[] => {
    const slot = slots.find(({ id }) => id === slot_id);
    // `nth` counts from 1, and called-off dates count too, as `datesBetween` keeps them. A place
    // beyond the last date gives undefined, and so no event.
    const date = slot && datesBetween(slot, now + DAY_MS, now + 60 * DAY_MS)[nth - 1];
    if (!date) return [];
    // `given` comes last, so that it overrides the defaults above it.
    return [
      {
        id: `e0000000-0000-4000-8000-${String(count).padStart(12, '0')}`,
        groupId: slot.group_id,
        slot_id,
        original_date: date.regularDay,
        visibility: 'all',
        years: null,
        first_name: '',
        title: '',
        note: '',
        member_consent: false,
        authorId,
        version: 1,
        createdAt: now - 3 * DAY_MS,
        updatedAt: now - 3 * DAY_MS,
        ...given,
      },
    ];
  };

  // The order shows in the readers' lists, which aren't sorted.
  return [
    event(1, 1102, 1, ewa.id, {
      kind: 'speaker',
      title: 'Jak przestałem uciekać',
      note: 'Weź kubek, będzie ciasto.',
    }),
    event(2, 1101, 2, ewa.id, {
      kind: 'member_anniversary',
      first_name: 'Jan',
      years: 12,
      visibility: 'verified',
      member_consent: true,
    }),
    event(3, 1102, 2, ewa.id, {
      kind: 'speaker',
      first_name: 'Teresa',
      title: 'Krok czwarty',
      visibility: 'logged_in',
    }),
    event(4, 2601, 1, marek.id, { kind: 'group_anniversary', years: 20 }),
    // This date is called off.
    event(5, 201, 1, marek.id, { kind: 'other', title: 'Wspólne czytanie' }),
    event(6, 4301, 1, marek.id, {
      kind: 'other',
      title: 'Wieczór wspomnień',
      note: 'Przygotuj jedną dobrą chwilę z tego roku.',
    }),
  ].flat();
}
