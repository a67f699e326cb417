/*
 * Passes each call on to the API with the access string it is handed at that moment. Reads go
 * through sessionRead; writes share one path, change, which gives publishedWrite the refresh
 * callback along with the operation.
 */
import { type SignedIn, sessionRead } from '@/account/session/callResults';
import { publishedWrite, type RefreshPublished } from '@/account/session/publishedWrite';
import type { ApiResult } from '@/api/call';
import type { ReplyOutcome } from '@/api/reply';
import type { EventBody, EventPatch } from './editor/eventBody';
import type { MeetingEventsApi } from './meetingEventsApi';

/** What members read and admins change, each call made as whoever is signed in. It keeps nothing. */
export class MeetingEventsService {
  /**
   * The methods below are arrow properties, so they keep their instance when passed on as plain
   * functions.
   */
  constructor(
    private readonly api: MeetingEventsApi,
    private readonly account: SignedIn,
    private readonly refreshPublic: RefreshPublished,
  ) {}

  /** All events of a group that this member may see. */
  readonly viewerList = (groupId: number) =>
    sessionRead(this.account, (access) => this.api.viewerList(access, groupId));

  readonly adminList = (groupId: number) =>
    sessionRead(this.account, (access) => this.api.adminList(access, groupId));

  readonly create = (groupId: number, body: EventBody) =>
    this.change((access) => this.api.create(access, groupId, body));

  readonly update = (groupId: number, eventId: string, patch: EventPatch) =>
    this.change((access) => this.api.update(access, groupId, eventId, patch));

  readonly remove = (groupId: number, eventId: string) =>
    this.change((access) => this.api.remove(access, groupId, eventId));

  /**
   * A new kind of write belongs here too: calling the API directly would leave refreshPublic out.
   */
  private change = <Data>(operation: (access: string) => Promise<ApiResult<ReplyOutcome<Data>>>) =>
    publishedWrite(this.account, this.refreshPublic, operation);
}
