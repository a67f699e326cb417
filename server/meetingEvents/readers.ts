/*
 * Serves events to readers: a public set for anybody, and one group's list for a signed-in member.
 * Both filter by visibility and then pass each event through `readerView`, which looks its
 * occurrence up anew and gives an array of one or none, so that `flatMap` drops what can't be
 * shown.
 */
import { dayKey } from '../../src/frame/time/zonedTime';
import type { MeetingEvent } from '../../src/meetingEvents/records/meetingEvent';
import { isoTime } from '../account/accounts';
import { signedInWithConsents } from '../account/consents';
import { endpoints } from '../http/endpoints';
import { dayAfter, instantOf } from '../meetings/dates';
import { readAuthorsFrom } from '../moderation/reports';
import type { World } from '../world';
import { meetingEvents, occurrenceOf } from './meetingEvents';
import type { EventRecord } from './records';

const WARSAW = 'Europe/Warsaw';
const WINDOW_DAYS = 60;

readAuthorsFrom(
  'meeting_event',
  (world, id) => meetingEvents(world).find((event) => event.id === id)?.authorId ?? null,
);

export const meetingEventEndpoints = endpoints({
  'GET /api/meeting-events/public-set': ({ world }) => {
    const { fromMs, toMs } = windowOf(world);
    const forAll = meetingEvents(world).filter(({ visibility }) => visibility === 'all');
    return {
      events: forAll.flatMap((event) => readerView(world, event, false)),
      window_from: isoTime(fromMs),
      window_to: isoTime(toMs),
    };
  },

  'GET /api/meetings/groups/{group_id}/events': (call) => {
    const { world, path } = call;
    const reader = signedInWithConsents(call);
    // The id is compared as text, so a path with `011` finds nothing. Of the visibilities only
    // `verified` asks for more than being signed in.
    const results = meetingEvents(world)
      .filter(({ groupId }) => String(groupId) === path.group_id)
      .filter(({ visibility }) => visibility !== 'verified' || reader.verifiedAt !== null)
      .flatMap((event) => readerView(world, event, event.authorId !== reader.id));
    return { results };
  },
});

/** Whole days, so that phones aren't sent the same set anew all day long. */
function windowOf(world: World) {
  // Both ends are worked out from days on Warsaw's clocks, since a change of clocks makes a day 23
  // or 25 hours long.
  const today = dayKey(world.now(), WARSAW);
  return {
    fromMs: instantOf(today, '00:00', WARSAW),
    toMs: instantOf(dayAfter(today, WINDOW_DAYS), '00:00', WARSAW),
  };
}

/** Nothing for an event whose date is called off or out of reach. */
function readerView(world: World, event: EventRecord, reportable: boolean): MeetingEvent[] {
  const { id, groupId, slot_id, original_date, kind, years, first_name, title, note } = event;
  const { fromMs, toMs } = windowOf(world);
  const { date, state } = occurrenceOf(world, event);
  // A meeting that ended at 10:00 stays until midnight, because its end is compared with the start
  // of today.
  if (!date || state !== 'ok' || date.endMs <= fromMs || date.startMs >= toMs) return [];
  // The fields are named one by one, so the author, the visibility and the consent stay on the
  // server.
  return [
    {
      id,
      group_id: groupId,
      slot_id,
      original_date,
      starts_at: isoTime(date.startMs),
      ends_at: isoTime(date.endMs),
      kind,
      years,
      first_name,
      title,
      note,
      reportable,
    },
  ];
}
