/*
 * Turns a proven phone number into a ticket, and the ticket into a session by registering,
 * starting fresh, recovering or logging in. The exchange comes first, since the other ways need
 * the held ticket and answer "stale" without one. Ways that bring a new recovery code record their
 * attempt before they send it; a plain login sends at once. A granted session is either stored and
 * published or given back to the server. The vault's generation, read before a request and
 * compared after it, tells whether the phone's secrets were wiped meanwhile.
 */
import type { ApiResult } from '@/api/call';
import { sha256Hex } from '@/frame/encoding/sha256';
import type { AccountStatePublisher } from './AccountStatePublisher';
import { type AccountFailure, mapError } from './accountFailure';
import { NOTHING_KNOWN } from './accountState';
import { type AccountTicket, type TicketAttempt, ticketOwner } from './accountTicket';
import type { AuthApi, ConsentVersion, SessionGrant, TicketGrant } from './api/authApi';
import type { ClearingWatch } from './ClearingWatch';
import type { ClearWish } from './ClearWish';
import type { PendingCodeKeeper } from './PendingCodeKeeper';
import type { PendingCode } from './pendingCodes';
import type { SessionManager, StoredSession } from './session/SessionManager';
import type { TicketKeeper } from './TicketKeeper';
import type { SecureVault } from './vault/secureVault';

export interface TicketRequest {
  challengeId: string;
  challengeSecret: string;
  ticketSecret: string;
  phoneMasked: string | null;
}

/** After "retry" the proven number can still be exchanged; after "gone" it can't. */
export type TicketAnswer =
  { kind: 'ok'; ticketKind: TicketGrant['kind'] } | { kind: 'retry' | 'gone' | 'clearing' };

/** "not-done" tells of an earlier attempt without an answer: it changed nothing. */
export type SignInAnswer = { kind: 'ok' } | { kind: 'clearing' | 'not-done' } | AccountFailure;

interface Parts {
  api: Pick<AuthApi, 'ticket' | 'register' | 'startFresh' | 'recover' | 'login' | 'logout'>;
  vault: SecureVault;
  session: SessionManager;
  state: AccountStatePublisher;
  tickets: TicketKeeper;
  codes: PendingCodeKeeper;
  clearing: ClearingWatch;
  clearWish: ClearWish;
  randomId: () => string;
}

interface Attempt {
  purpose: TicketAttempt;
  pin: string;
  ticket: AccountTicket;
  generation: number;
  code: PendingCode;
}

/** The ways into an account with a proven phone number. */
export class SignIn {
  constructor(private readonly parts: Parts) {}

  async exchangeTicket(request: TicketRequest): Promise<TicketAnswer> {
    const { api, vault, tickets, clearing } = this.parts;
    if (await clearing.check()) return { kind: 'clearing' };
    const generation = vault.generation();
    const { challengeId, challengeSecret, ticketSecret, phoneMasked } = request;
    // The server gets only the hash of the ticket's secret here; the secret itself goes along with
    // the later calls that use the ticket.
    const result = await api.ticket(challengeId, challengeSecret, sha256Hex(ticketSecret));
    if (vault.generation() !== generation) return { kind: 'clearing' };
    if (result.kind !== 'ok') {
      const { kind } = mapError(result);
      // A 503 or a 429 gives "retry", while a 404 gives "gone".
      return { kind: kind === 'network' || kind === 'rate-limited' ? 'retry' : 'gone' };
    }
    const ticket = { ...result.data, secret: ticketSecret, attempted: null, phoneMasked };
    if (!(await tickets.hold(ticket, generation))) return { kind: 'clearing' };
    return { kind: 'ok', ticketKind: ticket.kind };
  }

  /** The code was prepared and shown before: an account is never made with an unseen code. */
  createAccount(
    purpose: 'register' | 'start-fresh',
    pin: string,
    consents: ConsentVersion[],
  ): Promise<SignInAnswer> {
    const { api, codes } = this.parts;
    return this.withTicket(async (ticket, generation) => {
      const code = codes.latestOpen(purpose, ticketOwner(ticket));
      // Starting fresh takes a ticket of kind "login", so a "blocked" ticket fits neither purpose.
      const neededKind = purpose === 'register' ? 'register' : 'login';
      if (!code || ticket.kind !== neededKind) return { kind: 'error' };
      const create = purpose === 'register' ? api.register : api.startFresh;
      return this.attempt({ purpose, pin, ticket, generation, code }, () =>
        create(ticket.secret, pin, code, consents),
      );
    });
  }

  async recover(typedCode: string, pin: string): Promise<SignInAnswer> {
    const { api, codes } = this.parts;
    return this.withTicket(async (ticket, generation) => {
      if (ticket.kind === 'blocked') return { kind: 'blocked' };
      const owner = ticketOwner(ticket);
      // Unlike createAccount, this makes a code itself when none is open.
      const code = codes.latestOpen('recover', owner) ?? (await codes.create('recover', owner));
      const answer = await this.attempt({ purpose: 'recover', pin, ticket, generation, code }, () =>
        api.recover(ticket.secret, typedCode, pin, code),
      );
      // The ref just sent can't be used again, so another code is made for the member's next try.
      // Nothing is sent again here.
      if (answer.kind === 'ref-taken') await codes.create('recover', owner);
      return answer;
    });
  }

  login(pin: string): Promise<SignInAnswer> {
    const { api, tickets } = this.parts;
    return this.withTicket(async (ticket, generation) => {
      const result = await api.login(ticket.secret, pin);
      if (result.kind === 'ok') return this.accept(result.data, generation, null);
      const failure = mapError(result);
      // Must come before the ticket is dropped. After an unanswered "register", a login that fails
      // with "wrong-kind" shows that no account was made: the mark is cleared, the ticket stays
      // and the answer is "not-done". Without a recorded attempt the same failure drops the
      // ticket.
      if (ticket.attempted && this.showsNothingDone(failure, pin)) {
        await tickets.clearAttempt();
        return { kind: 'not-done' };
      }
      if (isTicketUseless(failure)) await tickets.drop();
      return failure;
    });
  }

  /** The account that the attempt would have made or moved is not there, or not with its PIN. */
  private showsNothingDone({ kind }: AccountFailure, pin: string): boolean {
    if (kind === 'wrong-kind') return true;
    // A wrong PIN proves something only if it is the one the attempt was sent with. After a
    // restart no PIN matches, and the member gets the plain failure.
    return kind === 'wrong-pin' && this.parts.tickets.wasAttemptedWith(pin);
  }

  private async withTicket(
    task: (ticket: AccountTicket, generation: number) => Promise<SignInAnswer>,
  ): Promise<SignInAnswer> {
    const { vault, tickets, clearing } = this.parts;
    const isClearing = await clearing.check();
    // Read after the wait above, so that the ticket and the generation handed to the task belong
    // to the same moment.
    const ticket = tickets.current;
    if (!ticket) return { kind: 'stale' };
    return isClearing ? { kind: 'clearing' } : task(ticket, vault.generation());
  }

  /** Everything needed to find out later what became of it is stored before it is sent. */
  private async attempt(
    { purpose, pin, ticket, generation, code }: Attempt,
    send: () => Promise<ApiResult<SessionGrant>>,
  ): Promise<SignInAnswer> {
    const { vault, tickets, codes } = this.parts;
    await codes.markSent(code.ref, ticketOwner(ticket));
    await tickets.recordAttempt(purpose, pin);
    // A wipe during the two writes above took the stored code and ticket along, so the request
    // must not go out.
    if (vault.generation() !== generation) return { kind: 'clearing' };

    const result = await send();
    if (result.kind === 'ok') return this.accept(result.data, generation, code.ref);
    const failure = mapError(result);
    // Without a clear answer the code stays at "maybe" and the attempt stays recorded, so that a
    // later login can find out what happened. A wrong recovery code is a clear answer: the new
    // code is settled as "refused", the attempt is cleared and the ticket can be used again.
    await codes.settle(code.ref, failure.kind === 'network' ? 'maybe' : 'refused');
    if (isTicketUseless(failure)) await tickets.drop();
    else if (failure.kind !== 'network') await tickets.clearAttempt();
    return failure;
  }

  private async accept(
    grant: SessionGrant,
    generation: number,
    sentRef: string | null,
  ): Promise<SignInAnswer> {
    const { session, state, tickets, codes, clearing, clearWish, randomId } = this.parts;
    const { account, ...tokens } = grant;
    // The id is made on the phone for each grant, which lets the check further down tell this
    // session from any other.
    const started: StoredSession = { sessionId: randomId(), ...tokens, accountId: account.id };
    // A clear in progress, a wipe since the given generation and a failing vault all count as not
    // stored.
    const isStored =
      !(await clearing.check()) && (await session.start(started, generation).catch(() => false));
    if (!isStored) return this.reject(grant, generation, sentRef);

    // What is on the phone from now on is this member's.
    await clearWish.drop();
    await codes.confirm(account, sentRef);
    // A wipe or the server may have ended the session while the codes were stored.
    if (session.get()?.sessionId !== started.sessionId) {
      return this.reject(grant, generation, sentRef);
    }
    // Forgetting publishes nothing by itself, so the next line shows the new member and the
    // missing ticket in one step.
    tickets.forget();
    state.set({ ...NOTHING_KNOWN, status: 'signed-in', account, notice: null, ticket: null });
    await tickets.removeStored();
    return { kind: 'ok' };
  }

  /** The server signed the member in, but the phone can't keep the session. */
  private async reject(
    grant: SessionGrant,
    generation: number,
    sentRef: string | null,
  ): Promise<SignInAnswer> {
    const { api, vault, codes, clearing } = this.parts;
    // Not waited for: the answer is the same whether or not the server can be reached.
    api.logout(grant.access).catch(() => undefined);
    // The server has accepted the request with this code, so it can't be called refused. A login
    // sent no code and passes null.
    if (sentRef !== null) await codes.settle(sentRef, 'maybe');
    const wiped = vault.generation() !== generation;
    return { kind: (await clearing.check()) || wiped ? 'clearing' : 'error' };
  }
}

/** Only a new proof of the number leads on from there. */
const isTicketUseless = ({ kind }: AccountFailure) => kind === 'stale' || kind === 'wrong-kind';
