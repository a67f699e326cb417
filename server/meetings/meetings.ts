/*
 * Serves the published meetings and takes in reports about them. A report is checked for form,
 * length and matching ids before it is counted against the limit and stored as new in the
 * directory.
 */
import { randomUUID } from 'node:crypto';
import * as v from 'valibot';
import { Answer, Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import { countUse, HOUR_MS } from '../rateLimits';
import { directoryOf } from './directory';
import { publicSetOf } from './publicSet';

const OTHER_MIN = 5;
const MESSAGE_MAX = 500;

const reportForm = v.object({
  reason: v.picklist(['moved', 'closed', 'time_changed', 'address_wrong', 'online_link', 'other']),
  slot_id: v.optional(v.number()),
  message: v.optional(v.string(), ''),
});

export const meetingEndpoints = endpoints({
  'GET /api/meetings/public-set': ({ world }) => publicSetOf(directoryOf(world), world.now()),

  /** Anybody may report, and nothing is kept about who did. */
  'POST /api/meetings/groups/{id}/reports': (call) => {
    const { world, path } = call;
    const directory = directoryOf(world);
    const form = read(call, reportForm);
    const message = form.message.trim();
    // Spreading counts code points, so an emoji that has a `length` of 2 can count as 1.
    const length = [...message].length;
    if (length > MESSAGE_MAX || (form.reason === 'other' && length < OTHER_MIN)) {
      throw new Refusal(400, 'invalid_message');
    }
    const group = directory.groups.find(({ id }) => String(id) === path.id);
    const slot = directory.slots.find(({ id }) => id === form.slot_id);
    // An unknown slot gives undefined, which differs from a real group's id and so ends in 404. If
    // the group is unknown too, both sides are undefined and equal, which is why `group` is tested
    // as well.
    const isOfGroup = form.slot_id === undefined || slot?.group_id === group?.id;
    if (!group || !isOfGroup) throw new Refusal(404, 'not_found');
    // Counted after the checks, so a refused form uses up none of the 20.
    countUse(world, 'meeting reports from this network', { times: 20, withinMs: HOUR_MS });
    directory.reports.push({
      id: randomUUID(),
      group_id: group.id,
      slot_id: slot?.id ?? null,
      reason: form.reason,
      message,
      createdAt: world.now(),
      status: 'new',
      resolvedAt: null,
    });
    return new Answer(202, 'Accepted', { 'Content-Type': 'text/plain' });
  },
});
