import type { AccountService } from '@/account/AccountService';
import { callSafely } from '@/account/session/callResults';
import type { ApiResult } from '@/api/call';
import { Listeners } from '@/frame/state/Listeners';
import { createQueue } from '@/frame/state/queue';
import type { AvailabilityState, OwnAvailability } from '../records';
import {
  failed,
  type PresenceFailure,
  type PresenceResult,
  presenceFailure,
} from './presenceFailure';
import type { ServerClock } from './ServerClock';
import type { LocalGeneration, SwitchedOnHere } from './SwitchedOnHere';

interface PendingAvailability {
  /** The server may or may not run this one … */
  generation: string;
  /** … or one of these, which it was to replace. */
  replaces: string[];
  /** "restored": left from before a restart, and not confirmed since. */
  origin: 'enable' | 'restored';
}

export interface PresenceSnapshot {
  accountId: string | null;
  /** "unconfirmed": nobody knows whether the member is visible. */
  status: 'unknown' | 'ready' | 'failed' | 'unconfirmed';
  own: OwnAvailability | null;
  pending: PendingAvailability | null;
  failure: PresenceFailure | null;
}

const nothingKnown = (accountId: string | null): PresenceSnapshot => ({
  accountId,
  status: 'unknown',
  own: null,
  pending: null,
  failure: null,
});

export type PresenceAccount = Pick<
  AccountService,
  'currentAccountId' | 'getSnapshot' | 'subscribe' | 'session' | 'refreshAccount'
>;

interface Parts {
  account: PresenceAccount;
  clock: ServerClock;
  local: SwitchedOnHere;
}

/**
 * What the phone knows of the member's own availability. Answers overtake each other: a check never
 * undoes what a change has done meanwhile, and nothing that was asked for one member reaches the
 * next.
 */
export class PresenceState {
  private readonly listeners = new Listeners();
  private readonly writeQueue = createQueue();
  private snapshot: PresenceSnapshot;
  private memberTurn = {};
  private isWriting = false;
  private writeTurns = 0;
  private checksBegun = 0;
  private lastChecked = 0;
  /** Why availabilities end early, by their generations. */
  private readonly clamps = new Map<string, number>();

  constructor(private readonly parts: Parts) {
    this.snapshot = nothingKnown(signedInId(parts.account));
  }

  readonly getSnapshot = () => this.snapshot;
  readonly subscribe = this.listeners.add;
  readonly tell = () => this.listeners.call();

  get writing(): boolean {
    return this.isWriting;
  }

  /** True when another member is signed in now, or nobody. */
  followAccount(): boolean {
    const accountId = signedInId(this.parts.account);
    if (accountId === this.snapshot.accountId) return false;
    this.forget(accountId);
    return true;
  }

  forget(accountId: string | null) {
    this.clamps.clear();
    this.snapshot = nothingKnown(accountId);
    this.memberTurn = {};
    this.tell();
  }

  /** Answers whether the same member has been signed in all along since. */
  sameMember(): () => boolean {
    const turn = this.memberTurn;
    return () => turn === this.memberTurn;
  }

  async call<Data>(
    request: (access: string) => Promise<ApiResult<Data>>,
  ): Promise<PresenceResult<Data>> {
    const { account } = this.parts;
    const isSameMember = this.sameMember();
    const result = await callSafely(account.session, request);
    if (!isSameMember()) return failed('signed-out');
    if (result.kind === 'ok') return result;
    const reason = presenceFailure(result);
    // So that the screens learn which consents are missing.
    if (reason === 'consents') account.refreshAccount().catch(() => undefined);
    return failed(reason);
  }

  /** Runs a change after all that were asked for before; not at all once the member has left. */
  write<Data>(change: () => Promise<PresenceResult<Data>>): Promise<PresenceResult<Data>> {
    const isSameMember = this.sameMember();
    return this.writeQueue.run(async () => {
      if (!isSameMember()) return failed('signed-out');
      this.isWriting = true;
      this.writeTurns += 1;
      try {
        return await change();
      } finally {
        this.isWriting = false;
        this.writeTurns += 1;
        this.tell();
      }
    });
  }

  /** Begins a check, and answers what tells whether its answer still counts. */
  beginCheck(): () => boolean {
    this.checksBegun += 1;
    const number = this.checksBegun;
    const { isWriting, writeTurns } = this;
    return () => {
      const isOvertaken = isWriting || writeTurns !== this.writeTurns || this.lastChecked > number;
      if (!isOvertaken) this.lastChecked = number;
      return !isOvertaken;
    };
  }

  noteClamp(generation: string, meetingStartMs: number | null) {
    if (meetingStartMs !== null) this.clamps.set(generation, meetingStartMs);
  }

  /** Takes over what the server says. */
  async apply(state: AvailabilityState): Promise<OwnAvailability | null> {
    const { clock, local } = this.parts;
    clock.heard(state.serverTime);
    const own = this.ownOf(state);
    const { pending, accountId } = this.snapshot;
    this.snapshot = { accountId, status: 'ready', own, pending: null, failure: null };
    this.tell();

    const isSameMember = this.sameMember();
    const record = await local.read(accountId);
    if (!record || record.generation === own?.generation || !isSameMember()) return own;
    const isOursStill =
      own && pending && [pending.generation, ...pending.replaces].includes(own.generation);
    await local.write(isOursStill ? { ...record, generation: own.generation } : null);
    return own;
  }

  private ownOf(state: AvailabilityState): OwnAvailability | null {
    if (!state.active || state.expiresAt <= state.serverTime) return null;
    const { active, serverTime, ...own } = state;
    const meetingStartMs = this.clamps.get(own.generation);
    return meetingStartMs === undefined ? own : { ...own, clampedBy: { meetingStartMs } };
  }

  /** The server didn't say how things stand. `record` is from before it was asked. */
  doubt(failure: PresenceFailure, record: LocalGeneration | null) {
    const { status, own } = this.snapshot;
    if (status === 'unconfirmed') this.set({ failure });
    else if (own || !record) this.set({ status: 'failed', failure });
    else this.doubtGeneration(record.generation, [], 'restored', failure);
  }

  doubtGeneration(
    generation: string,
    replaces: string[],
    origin: PendingAvailability['origin'],
    failure: PresenceFailure,
  ) {
    const pending = { generation, replaces, origin };
    this.set({ status: 'unconfirmed', pending, failure });
  }

  /** The server no longer runs any of these. */
  drop(generations: readonly string[]) {
    const { own, pending, status } = this.snapshot;
    const left = {
      own: own && !generations.includes(own.generation) ? own : null,
      pending: pending && !generations.includes(pending.generation) ? pending : null,
    };
    const isSettled = !left.own && !left.pending;
    this.set({ ...left, status: isSettled ? 'ready' : status, failure: null });
  }

  /** Its time is over, or the server holds it back; answers without asking the server. */
  changeOwn(own: OwnAvailability | null) {
    const isDoubtful = this.snapshot.status === 'unconfirmed';
    this.set(own || isDoubtful ? { own } : { own, status: 'ready', failure: null });
  }

  private set(changes: Partial<PresenceSnapshot>) {
    this.snapshot = { ...this.snapshot, ...changes };
    this.tell();
  }
}

const signedInId = (account: PresenceAccount) =>
  account.getSnapshot().status === 'signed-in' ? account.currentAccountId() : null;
