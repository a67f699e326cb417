/*
 * Runs the announcement calls under the signed-in account. Reads go through sessionRead, which
 * supplies the access token to the API method; writes go through change, which adds the refresh of
 * the published announcements by way of publishedWrite. The methods are arrow properties, so one
 * can be handed over as a plain function and still reach this object's fields.
 */
import { type SignedIn, sessionRead } from '@/account/session/callResults';
import { publishedWrite, type RefreshPublished } from '@/account/session/publishedWrite';
import type { ApiResult } from '@/api/call';
import type { ReplyOutcome } from '@/api/reply';
import type { AnnouncementsApi, ManagedQuery } from './announcementsApi';
import type { CreateBody, PatchBody } from './editor/requestBodies';

/** The calls about announcements, each made as whoever is signed in. It keeps nothing. */
export class AnnouncementsService {
  constructor(
    private readonly api: AnnouncementsApi,
    private readonly account: SignedIn,
    private readonly refreshPublic: RefreshPublished,
  ) {}

  readonly feed = () => sessionRead(this.account, this.api.feed);

  readonly options = () => sessionRead(this.account, this.api.options);

  readonly managed = (query: ManagedQuery) =>
    sessionRead(this.account, (access) => this.api.managed(access, query));

  readonly mine = () => sessionRead(this.account, this.api.mine);

  readonly create = (body: CreateBody) => this.change((access) => this.api.create(access, body));

  readonly update = (id: string, body: PatchBody) =>
    this.change((access) => this.api.update(access, id, body));

  readonly remove = (id: string) => this.change((access) => this.api.remove(access, id));

  readonly withdraw = (id: string, reason: string) =>
    this.change((access) => this.api.withdraw(access, id, reason));

  readonly restore = (id: string) => this.change((access) => this.api.restore(access, id));

  /**
   * Initialised after the methods that use it, which works because they look it up when called,
   * not when the object is built. A new write belongs here too, or the published set would not be
   * refreshed through it.
   */
  private change = <Data>(operation: (access: string) => Promise<ApiResult<ReplyOutcome<Data>>>) =>
    publishedWrite(this.account, this.refreshPublic, operation);
}
