/*
 * Logs changes of meetings with the time of the world's clock, and lists the latest of them to the
 * phones, oldest first.
 */
import { isoTime } from '../account/accounts';
import { endpoints } from '../http/endpoints';
import type { World } from '../world';
import { worldState } from '../worldState';

interface MeetingChange {
  slotId: number;
  kind: string;
  detectedAt: number;
}

/**
 * With 501 changes the answer holds the last 500 and `truncated` is true; with exactly 500 it is
 * false. The log itself isn't shortened.
 */
const KEPT = 500;

const changes = worldState(() => [] as MeetingChange[]);

/** For the phones, which look whether a change concerns a meeting of theirs. */
export const meetingChangeEndpoints = endpoints({
  'GET /api/meetings/changes': ({ world }) => ({
    server_time: isoTime(world.now()),
    truncated: changes(world).length > KEPT,
    changes: changes(world)
      .slice(-KEPT)
      .map(({ slotId, kind, detectedAt }) => ({
        slot_id: slotId,
        kind,
        detected_at: isoTime(detectedAt),
      })),
  }),
});

export function recordMeetingChange(world: World, slotId: number, kind = 'slot_changed') {
  changes(world).push({ slotId, kind, detectedAt: world.now() });
}
