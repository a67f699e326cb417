/*
 * Ties each call of the meeting panel to the signed-in account. A method takes only what its call
 * needs and wraps it in an operation that still waits for the access string; `read` and `write`
 * pass that operation on with the account to `sessionRead` or `sessionWrite`. The methods are
 * arrow functions held in fields, so one can be handed on without its object and still find `api`
 * and `account`.
 */
import { type SignedIn, sessionRead, sessionWrite } from '@/account/session/callResults';
import type { ApiResult } from '@/api/call';
import type { ReplyOutcome } from '@/api/reply';
import type { GroupChanges } from './forms/groupForm';
import type { ProposalBody } from './forms/proposalForm';
import type { SlotBody, SlotPatch } from './forms/slotBody';
import type { MeetingPanelApi, StatusBody } from './panelApi';

/** The meeting panel's calls, each made as whoever is signed in. It keeps nothing. */
export class MeetingPanelService {
  /**
   * The fields below look up `api` and `account` only when an operation is started, not when the
   * object is made, so it doesn't matter which of them is assigned first.
   */
  constructor(
    private readonly api: MeetingPanelApi,
    private readonly account: SignedIn,
  ) {}

  readonly meetingAdmins = (groupId: number) =>
    this.read((access) => this.api.meetingAdmins(access, groupId));

  /**
   * The api's function is passed on bare, without its object, so it has to work without its own
   * `this`.
   */
  readonly options = () => this.read(this.api.options);

  readonly managed = (search: string, page: number) =>
    this.read((access) => this.api.managed(access, search, page));

  readonly moveTargets = (fellowship: string, search: string, groupId: number) =>
    this.read((access) => this.api.moveTargets(access, fellowship, search, groupId));

  readonly editor = (groupId: number) => this.read((access) => this.api.editor(access, groupId));

  /**
   * `version` belongs to the record the changes were worked out from. DataSection looks for a
   * `version_conflict` in the answer to learn that the record has moved on since.
   */
  readonly updateGroup = (groupId: number, body: GroupChanges & { version: string }) =>
    this.write((access) => this.api.updateGroup(access, groupId, body));

  readonly setStatus = (groupId: number, body: StatusBody) =>
    this.write((access) => this.api.setStatus(access, groupId, body));

  /** Says that the published data is true today; answers when that was. */
  readonly confirm = (groupId: number) => this.write((access) => this.api.confirm(access, groupId));

  readonly createSlot = (groupId: number, body: SlotBody) =>
    this.write((access) => this.api.createSlot(access, groupId, body));

  readonly updateSlot = (groupId: number, slotId: number, patch: SlotPatch) =>
    this.write((access) => this.api.updateSlot(access, groupId, slotId, patch));

  readonly cancelOccurrence = (
    groupId: number,
    slotId: number,
    occurrenceId: number,
    note: string,
  ) =>
    this.write((access) => this.api.cancelOccurrence(access, groupId, slotId, occurrenceId, note));

  /**
   * Takes a day, not an occurrence id as calling off does; OccurrenceRow passes the occurrence's
   * original date.
   */
  readonly restoreOccurrence = (groupId: number, slotId: number, day: string) =>
    this.write((access) => this.api.restoreOccurrence(access, groupId, slotId, day));

  /**
   * Null asks for the first page; for later ones `before` is the `next_before` of the page already
   * held.
   */
  readonly reports = (groupId: number, before: string | null = null) =>
    this.read((access) => this.api.reports(access, groupId, before));

  readonly resolveReport = (groupId: number, reportId: string, status: 'resolved' | 'rejected') =>
    this.write((access) => this.api.resolveReport(access, groupId, reportId, status));

  readonly history = (groupId: number, before: number | null = null) =>
    this.read((access) => this.api.history(access, groupId, before));

  readonly submitProposal = (body: ProposalBody) =>
    this.write((access) => this.api.submitProposal(access, body));

  readonly myProposals = () => this.read(this.api.myProposals);

  readonly reviewProposals = (status: 'pending' | 'decided', before: string | null = null) =>
    this.read((access) => this.api.reviewProposals(access, status, before));

  readonly proposal = (id: string) => this.read((access) => this.api.proposal(access, id));

  readonly acceptProposal = (id: string) =>
    this.write((access) => this.api.acceptProposal(access, id));

  readonly rejectProposal = (id: string, note: string) =>
    this.write((access) => this.api.rejectProposal(access, id, note));

  readonly withdrawProposal = (id: string) =>
    this.write((access) => this.api.withdrawProposal(access, id));

  private read<Data>(operation: (access: string) => Promise<ApiResult<Data>>) {
    return sessionRead(this.account, operation);
  }

  /**
   * Unlike in `read`, the api's result wraps a ReplyOutcome. `sessionWrite` turns both layers into
   * one WriteResult, so a method's promise can go straight into the `send` of useWrite.
   */
  private write<Data>(operation: (access: string) => Promise<ApiResult<ReplyOutcome<Data>>>) {
    return sessionWrite(this.account, operation);
  }
}
