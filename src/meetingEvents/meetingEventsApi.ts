/*
 * Makes the server calls for one group's events: a list for readers, and a list with create,
 * change and delete for admins. Replies with content go through the record parsers, so callers
 * receive checked records.
 */
import { createApi, noContent } from '@/api/api';
import type { Transport } from '@/api/client';
import { bareReply } from '@/api/reply';
import type { EventBody, EventPatch } from './editor/eventBody';
import { parseAdminEvent, parseAdminList } from './records/adminEvent';
import { parseViewerList } from './records/meetingEvent';

const ADMIN = '/api/admin/meetings/groups/{group_id}/events';

export type MeetingEventsApi = ReturnType<typeof createMeetingEventsApi>;

export function createMeetingEventsApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  return {
    viewerList: (access: string, group_id: number) =>
      api.get('/api/meetings/groups/{group_id}/events', parseViewerList, {
        access,
        path: { group_id },
      }),

    adminList: (access: string, group_id: number) =>
      api.get(ADMIN, parseAdminList, { access, path: { group_id } }),

    create: (access: string, group_id: number, body: EventBody) =>
      api.reply.post(ADMIN, parseAdminEvent, { access, path: { group_id }, body }),

    // The body carries the version that the change was based on. The reply is parsed as a whole
    // event, version included, which the next change can start from.
    update: (access: string, group_id: number, event_id: string, body: EventPatch) =>
      api.reply.patch(`${ADMIN}/{event_id}`, parseAdminEvent, {
        access,
        path: { group_id, event_id },
        body,
      }),

    // A deletion returns no record, so there is nothing to parse.
    remove: async (access: string, group_id: number, event_id: string) =>
      bareReply(
        await api.delete(`${ADMIN}/{event_id}`, noContent, {
          access,
          path: { group_id, event_id },
        }),
      ),
  };
}
