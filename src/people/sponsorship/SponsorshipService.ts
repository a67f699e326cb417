import type { AccountService } from '@/account/AccountService';
import { callSafely } from '@/account/session/callResults';
import type { SessionCallResult } from '@/account/session/SessionManager';
import type { ApiResult } from '@/api/call';
import { Listeners } from '@/frame/state/Listeners';
import { OwnRecord } from '../OwnRecord';
import { type AdminOutcome, readOutcome, writeOutcome } from './adminOutcome';
import {
  CONTACT_METHODS,
  type GrantResult,
  type GroupSponsorsPage,
  type OfferFields,
  type SponsorItem,
  type SponsorOffer,
  type SponsorshipState,
  type SponsorsPage,
} from './records';
import type { SponsorFilters, SponsorshipApi } from './sponsorshipApi';
import { type SponsorshipResult, sponsorshipFailure } from './sponsorshipFailure';

/** How long Today goes by what is known already. */
const TODAY_REFRESH_MS = 600_000;
const MAX_PAGES = 4;

interface Known {
  state: SponsorshipState;
  at: number;
}

/** What is held for one account, and left behind as a whole when another one signs in. */
interface Member {
  accountId: string | null;
  own: OwnRecord<Known>;
  /** Can be published again. */
  deleted: SponsorOffer | null;
}

const newMember = (accountId: string | null): Member => ({
  accountId,
  own: new OwnRecord(),
  deleted: null,
});

type Request<Data> = (access: string) => Promise<ApiResult<Data>>;

/** A change of the member's own sponsorship. */
interface Change {
  /** Some endpoints answer the new state, the others nothing. */
  send: Request<SponsorshipState | undefined>;
  /** Tells from the server's state that the change has been made. */
  isMade: (state: SponsorshipState) => boolean;
  /** The state after a change that answered nothing. */
  apply?: (state: SponsorshipState) => SponsorshipState;
}

export class SponsorshipService {
  private readonly listeners = new Listeners();
  private member: Member;

  constructor(
    private readonly api: SponsorshipApi,
    private readonly account: Pick<
      AccountService,
      'currentAccountId' | 'subscribe' | 'session' | 'refreshAccount'
    >,
    readonly newSeed: () => string,
    private readonly now: () => number,
  ) {
    this.member = newMember(account.currentAccountId());
    account.subscribe(() => this.listeners.call());
  }

  readonly subscribe = this.listeners.add;

  /** The member's own sponsorship, as far as it is known. */
  readonly getSnapshot = (): SponsorshipState | null =>
    this.currentMember().own.value?.state ?? null;

  async refresh(): Promise<SponsorshipResult<SponsorshipState>> {
    const settle = this.currentMember().own.beginRead();
    const result = await this.call(this.api.state);
    if (result.kind === 'failed') return result;
    const { state } = settle({ state: result.data, at: this.now() });
    this.listeners.call();
    return { kind: 'ok', data: state };
  }

  /** Whether what is known now can be relied on: Today asks for it each time it is opened. */
  async isUpToDate(): Promise<boolean> {
    const known = this.currentMember().own.value;
    if (known && this.now() - known.at < TODAY_REFRESH_MS) return true;
    return (await this.refresh()).kind === 'ok';
  }

  async putOffer(offer: OfferFields): Promise<SponsorshipResult<null>> {
    const member = this.currentMember();
    const result = await this.change(member, {
      send: (access) => this.api.putOffer(access, offer),
      isMade: (state) => state.offer !== null && contentOf(state.offer) === contentOf(offer),
    });
    if (result.kind === 'ok') member.deleted = null;
    return result;
  }

  confirm(): Promise<SponsorshipResult<null>> {
    return this.change(this.currentMember(), {
      send: this.api.confirm,
      isMade: ({ offer }) => offer?.status === 'active',
    });
  }

  async deleteOffer(): Promise<SponsorshipResult<null>> {
    const member = this.currentMember();
    const offer = member.own.value?.state.offer;
    const result = await this.change(member, {
      send: this.api.deleteOffer,
      isMade: (state) => state.offer === null,
      apply: (state) => ({ ...state, offer: null }),
    });
    if (result.kind === 'ok' && offer) member.deleted = offer;
    return result;
  }

  deletedOffer(): SponsorOffer | null {
    return this.currentMember().deleted;
  }

  /** Gives up the permission, and with it the offer. */
  resign(): Promise<SponsorshipResult<null>> {
    return this.change(this.currentMember(), {
      send: this.api.resign,
      isMade: (state) => !state.canSponsor,
      apply: (state) => ({ ...state, canSponsor: false, permission: null, offer: null }),
    });
  }

  /** The list in the order that belongs to the seed. */
  async sponsors(seed: string, filters: SponsorFilters): Promise<SponsorshipResult<SponsorItem[]>> {
    // Somebody may move to a later page while the pages are read.
    const found = new Map<string, SponsorItem>();
    let cursor: string | null = null;
    for (let page = 0; page < MAX_PAGES; page += 1) {
      const from: string | null = cursor;
      const result: SponsorshipResult<SponsorsPage> = await this.call((access) =>
        this.api.sponsors(access, seed, from, filters),
      );
      if (result.kind === 'failed') return result;
      for (const item of result.data.items) {
        if (!found.has(item.personId)) found.set(item.personId, item);
      }
      cursor = result.data.nextCursor;
      if (cursor === null) break;
    }
    return { kind: 'ok', data: [...found.values()] };
  }

  // For admins

  async grant(code: string, groupId: number): Promise<AdminOutcome<GrantResult>> {
    return writeOutcome(await this.send((access) => this.api.grant(access, code, groupId)));
  }

  async revoke(personId: string): Promise<AdminOutcome<undefined>> {
    return writeOutcome(await this.send((access) => this.api.revoke(access, personId)));
  }

  async groupSponsors(
    groupId: number,
    before: number | null = null,
  ): Promise<AdminOutcome<GroupSponsorsPage>> {
    return readOutcome(
      await this.send((access) => this.api.groupSponsors(access, groupId, before)),
    );
  }

  private async change(
    { own }: Member,
    { send, isMade, apply }: Change,
  ): Promise<SponsorshipResult<null>> {
    const settle = own.beginChange();
    const result = await this.sendOrFindMade(send, isMade);
    // What is gone already needs no removing.
    const isDone = result.kind === 'ok' || (apply && result.reason === 'not-found');
    if (!isDone) {
      settle(null);
      return result;
    }
    const answered = result.kind === 'ok' ? result.data : undefined;
    const state = answered ?? (own.value && apply ? apply(own.value.state) : null);
    settle(state && { state, at: this.now() });
    this.listeners.call();
    return { kind: 'ok', data: null };
  }

  /** A change whose answer was lost may have been made all the same: the server is asked once. */
  private async sendOrFindMade(send: Change['send'], isMade: Change['isMade']) {
    const result = await this.call(send);
    if (result.kind === 'ok' || result.reason !== 'network') return result;
    const now = await this.call(this.api.state);
    return now.kind === 'ok' && isMade(now.data) ? now : result;
  }

  private async call<Data>(request: Request<Data>): Promise<SponsorshipResult<Data>> {
    const result = await this.send(request);
    if (result.kind === 'ok') return result;
    const reason = sponsorshipFailure(result);
    // So that the account screen knows which consents are missing.
    if (reason === 'consents') this.account.refreshAccount().catch(() => undefined);
    return { kind: 'failed', reason };
  }

  private send<Data>(request: Request<Data>): Promise<SessionCallResult<Data>> {
    return callSafely(this.account.session, request);
  }

  private currentMember(): Member {
    const accountId = this.account.currentAccountId();
    if (accountId !== this.member.accountId) this.member = newMember(accountId);
    return this.member;
  }
}

/** The server may keep the fellowships in an order of its own. */
const contentOf = (offer: OfferFields) =>
  JSON.stringify([
    [...offer.fellowships].sort(),
    offer.city?.code ?? null,
    offer.remoteOk,
    offer.stepsDone,
    offer.capacity,
    CONTACT_METHODS.map((method) => offer.contact[method]),
    offer.note,
  ]);
