import { type SignedIn, sessionRead, sessionWrite } from '@/account/session/callResults';
import type { AnnouncementsApi, ManagedQuery } from './announcementsApi';
import type { CreateBody, PatchBody } from './editor/requestBodies';

/** The calls about announcements, each made as whoever is signed in. It keeps nothing. */
export class AnnouncementsService {
  constructor(
    private readonly api: AnnouncementsApi,
    private readonly account: SignedIn,
  ) {}

  readonly feed = () => sessionRead(this.account, this.api.feed);

  readonly options = () => sessionRead(this.account, this.api.options);

  readonly managed = (query: ManagedQuery) =>
    sessionRead(this.account, (access) => this.api.managed(access, query));

  readonly mine = () => sessionRead(this.account, this.api.mine);

  readonly create = (body: CreateBody) =>
    sessionWrite(this.account, (access) => this.api.create(access, body));

  readonly update = (id: string, body: PatchBody) =>
    sessionWrite(this.account, (access) => this.api.update(access, id, body));

  readonly remove = (id: string) =>
    sessionWrite(this.account, (access) => this.api.remove(access, id));

  readonly withdraw = (id: string, reason: string) =>
    sessionWrite(this.account, (access) => this.api.withdraw(access, id, reason));

  readonly restore = (id: string) =>
    sessionWrite(this.account, (access) => this.api.restore(access, id));
}
