/*
 * Describes the calls to the meeting panel's server, each a function of the caller's access string
 * and its own arguments. Every call names an address, a parser for the answer and the parts to
 * send. Reads go through api.get and writes through api.reply, except restoreOccurrence, which
 * wraps a plain delete. The braces in an address stand for the entries of path, so the keys there
 * must match them.
 */
import { createApi, noContent } from '@/api/api';
import type { Transport } from '@/api/client';
import { bareReply } from '@/api/reply';
import type { GroupChanges } from './forms/groupForm';
import type { ProposalBody } from './forms/proposalForm';
import type { SlotBody, SlotPatch } from './forms/slotBody';
import { parseHistoryPage } from './records/changes';
import { parseConfirm, parseEditor } from './records/editorState';
import { parseManagedPage, parseMoveTargets } from './records/managed';
import { parseMeetingAdmins } from './records/meetingAdmins';
import { parseOptions } from './records/options';
import { parseAcceptResult, parseProposal, parseProposalList } from './records/proposals';
import { parseReport, parseReportPage } from './records/reports';
import type { GroupStatus } from './records/values';

/**
 * Both nullable fields must be given, so a status with no return day or target group carries null
 * instead of leaving the key out.
 */
export interface StatusBody {
  status: GroupStatus;
  note: string;
  suspended_until: string | null;
  moved_to_group_id: number | null;
}

const GROUP = '/api/admin/meetings/groups/{group_id}';
const SLOT = `${GROUP}/slots/{slot_id}`;
const PROPOSALS = '/api/admin/meeting-proposals';

/** What the first page of a list doesn't have. */
const since = (before: string | number | null) => (before === null ? {} : { before });

/**
 * Derived from the factory, so a call added or changed below alters this type with no second
 * declaration to keep in step.
 */
export type MeetingPanelApi = ReturnType<typeof createMeetingPanelApi>;

/**
 * The transport is optional and goes on to createApi untouched, as does the base address; all
 * calls below share the one api object.
 */
export function createMeetingPanelApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  return {
    meetingAdmins: (access: string, group_id: number) =>
      api.get('/api/meetings/groups/{group_id}/admins', parseMeetingAdmins, {
        access,
        path: { group_id },
      }),

    options: (access: string) => api.get('/api/admin/meetings/options', parseOptions, { access }),

    // An empty q is left out of the query: no search on page 1 sends only page, while "abc" sends
    // both page and q.
    managed: (access: string, q: string, page: number) =>
      api.get('/api/admin/meetings/groups', parseManagedPage, {
        access,
        query: q ? { page, q } : { page },
      }),

    // Unlike managed, this sends q even when it is empty.
    moveTargets: (access: string, fellowship: string, q: string, group: number) =>
      api.get('/api/admin/meetings/move-targets', parseMoveTargets, {
        access,
        query: { fellowship, q, group },
      }),

    editor: (access: string, group_id: number) =>
      api.get(GROUP, parseEditor, { access, path: { group_id } }),

    // The type forces a version on every group change, next to the changed fields. The answer is
    // parsed as a whole editor state, as it is for setStatus and the slot writes.
    updateGroup: (access: string, group_id: number, body: GroupChanges & { version: string }) =>
      api.reply.patch(GROUP, parseEditor, { access, path: { group_id }, body }),

    setStatus: (access: string, group_id: number, body: StatusBody) =>
      api.reply.post(`${GROUP}/status`, parseEditor, { access, path: { group_id }, body }),

    confirm: (access: string, group_id: number) =>
      api.reply.post(`${GROUP}/confirm`, parseConfirm, { access, path: { group_id } }),

    createSlot: (access: string, group_id: number, body: SlotBody) =>
      api.reply.post(`${GROUP}/slots`, parseEditor, { access, path: { group_id }, body }),

    updateSlot: (access: string, group_id: number, slot_id: number, body: SlotPatch) =>
      api.reply.patch(SLOT, parseEditor, { access, path: { group_id, slot_id }, body }),

    cancelOccurrence: (
      access: string,
      group_id: number,
      slot_id: number,
      occurrence_id: number,
      note: string,
    ) =>
      api.reply.post(`${SLOT}/cancellations`, parseEditor, {
        access,
        path: { group_id, slot_id },
        body: { occurrence_id, note },
      }),

    // Names the occurrence by its day, where cancelOccurrence takes an id. It is parsed with
    // noContent, so no editor state comes back and a caller that shows one has to read it again.
    restoreOccurrence: async (access: string, group_id: number, slot_id: number, day: string) =>
      bareReply(
        await api.delete(`${SLOT}/cancellations/{day}`, noContent, {
          access,
          path: { group_id, slot_id, day },
        }),
      ),

    reports: (access: string, group_id: number, before: string | null) =>
      api.get(`${GROUP}/reports`, parseReportPage, {
        access,
        path: { group_id },
        query: since(before),
      }),

    // Only these two outcomes can be sent, and the note with them is always empty.
    resolveReport: (
      access: string,
      group_id: number,
      report_id: string,
      status: 'resolved' | 'rejected',
    ) =>
      api.reply.post(`${GROUP}/reports/{report_id}/resolve`, parseReport, {
        access,
        path: { group_id, report_id },
        body: { status, note: '' },
      }),

    // The cursor is a number here but a string for reports and proposals. Null asks for the first
    // page, and since then adds no key to the query.
    history: (access: string, group_id: number, before: number | null) =>
      api.get(`${GROUP}/history`, parseHistoryPage, {
        access,
        path: { group_id },
        query: since(before),
      }),

    submitProposal: (access: string, body: ProposalBody) =>
      api.reply.post(PROPOSALS, parseProposal, { access, body }),

    myProposals: (access: string) => api.get(`${PROPOSALS}/mine`, parseProposalList, { access }),

    // With before null the query holds the status alone; otherwise before joins it.
    reviewProposals: (access: string, status: 'pending' | 'decided', before: string | null) =>
      api.get(`${PROPOSALS}/review`, parseProposalList, {
        access,
        query: { status, ...since(before) },
      }),

    proposal: (access: string, id: string) =>
      api.get(`${PROPOSALS}/{id}`, parseProposal, { access, path: { id } }),

    // Has a parser of its own: accepting yields an AcceptResult, while rejecting and withdrawing
    // yield the proposal.
    acceptProposal: (access: string, id: string) =>
      api.reply.post(`${PROPOSALS}/{id}/accept`, parseAcceptResult, { access, path: { id } }),

    rejectProposal: (access: string, id: string, note: string) =>
      api.reply.post(`${PROPOSALS}/{id}/reject`, parseProposal, {
        access,
        path: { id },
        body: { note },
      }),

    withdrawProposal: (access: string, id: string) =>
      api.reply.post(`${PROPOSALS}/{id}/withdraw`, parseProposal, { access, path: { id } }),
  };
}
