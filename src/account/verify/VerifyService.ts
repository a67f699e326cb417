import { Listeners } from '@/frame/state/Listeners';
import type { TicketGrant } from '../api/authApi';
import type { TicketAnswer, TicketRequest } from '../SignIn';
import type { ChallengeStore, PhoneChallenge } from '../vault/challengeStore';
import type { ChallengeStatusName, PhoneVerifyApi } from './phoneVerifyApi';

export const POLL_INTERVAL_MS = 3000;
export const MAX_POLLING_MS = 15 * 60 * 1000;

export type VerifyPhase =
  | 'idle'
  | 'starting'
  /** For the member to share the number with the bot. */
  | 'waiting'
  /** For the code that the bot has sent. */
  | 'code'
  | 'confirming'
  /** The number is proven; the sign-in ticket is being fetched, or could not be. */
  | 'verified'
  /** The account service has the ticket. */
  | 'consumed'
  | 'expired'
  | 'rejected'
  | 'no-telegram'
  | 'rate-limited'
  | 'unavailable'
  | 'blocked'
  | 'error';

export interface VerifyState {
  phase: VerifyPhase;
  maskedPhone: string | null;
  attemptsLeft: number | null;
  codeProblem: null | 'format' | 'wrong' | 'network';
  /** The bot can be opened again: its addresses are never stored, so not after a restart. */
  canReopen: boolean;
  ticketKind: TicketGrant['kind'] | null;
  ticketProblem: boolean;
}

const INITIAL_VERIFY_STATE: VerifyState = {
  phase: 'idle',
  maskedPhone: null,
  attemptsLeft: null,
  codeProblem: null,
  canReopen: false,
  ticketKind: null,
  ticketProblem: false,
};

interface VerifyServiceOptions {
  api: PhoneVerifyApi;
  store: ChallengeStore;
  randomSecret: () => string;
  randomInstallId: () => string;
  exchangeTicket: (request: TicketRequest) => Promise<TicketAnswer>;
  /** Whether the member is signed in or holds a ticket. */
  hasCredentials: () => boolean;
  telegramAvailable: () => Promise<boolean>;
  openUrl: (address: string) => Promise<void>;
  monotonicNow: () => number;
}

/**
 * Proves the member's phone number through the Telegram bot and exchanges the proof for a sign-in
 * ticket. A wipe of the phone's secrets, a reset or a new start may come while a request runs: what
 * was begun before it then ends without a trace.
 */
export class VerifyService {
  private state = INITIAL_VERIFY_STATE;
  private readonly listeners = new Listeners();

  private challenge: PhoneChallenge | null = null;
  /** The addresses that open the bot, in the order to try them. */
  private botLinks: string[] = [];
  private pollingSince = 0;

  /** Counts the verifications given up, so that late answers can tell whom they were for. */
  private dropped = 0;
  /** The verification whose status is being asked for. */
  private polled: number | null = null;

  constructor(private readonly options: VerifyServiceOptions) {}

  readonly getSnapshot = () => this.state;
  readonly subscribe = this.listeners.add;

  isPolling(): boolean {
    return this.state.phase === 'waiting' || this.state.phase === 'code';
  }

  /** Goes on where the member was when the app was closed. */
  async restore() {
    const { store, hasCredentials } = this.options;
    if (this.state.phase === 'consumed' && !hasCredentials()) this.set(INITIAL_VERIFY_STATE);
    if (this.state.phase !== 'idle') return;

    const isCurrent = this.sinceNow();
    const stored = await store.load().catch(() => null);
    // Two screens may have asked at once.
    if (!stored || !isCurrent() || this.state.phase !== 'idle') return;
    this.hold(stored, []);
    await this.poll();
  }

  async start() {
    const { api, store, randomSecret, randomInstallId, telegramAvailable } = this.options;
    if (this.state.phase === 'starting' || this.state.phase === 'confirming') return;
    this.drop();
    this.set({ ...INITIAL_VERIFY_STATE, phase: 'starting' });

    const isCurrent = this.sinceNow();
    const generation = store.generation();
    const hasTelegram = await telegramAvailable().catch(() => false);
    if (!isCurrent()) return;
    if (!hasTelegram) return this.set({ phase: 'no-telegram' });

    const installId = await store.installId(randomInstallId, generation).catch(() => null);
    if (!isCurrent()) return;
    if (installId === null) return this.set({ phase: 'error' });

    const secret = randomSecret();
    const answer = await api.create(secret, installId);
    if (!isCurrent()) return;
    if (answer.kind !== 'ok') return this.set({ phase: answer.kind });

    const challenge = { id: answer.id, secret, expiresAt: answer.expiresAt };
    this.hold(challenge, [answer.startUrlApp, answer.startUrl]);
    // Without a stored challenge the verification still works, until the app is closed.
    await store.save(challenge, generation).catch(() => undefined);
    if (isCurrent()) await this.reopen();
  }

  /** Opens the conversation with the bot. */
  async reopen() {
    if (this.botLinks.length === 0) return;
    const isCurrent = this.sinceNow();
    for (const link of this.botLinks) {
      const opened = await this.options.openUrl(link).then(
        () => true,
        () => false,
      );
      if (opened || !isCurrent()) return;
    }
    this.end({ phase: 'no-telegram' });
  }

  async poll() {
    const { api, monotonicNow } = this.options;
    const { challenge } = this;
    if (!challenge || !this.isPolling() || this.polled === this.dropped) return;
    if (monotonicNow() - this.pollingSince >= MAX_POLLING_MS) return this.apply('expired');

    const isCurrent = this.sinceNow();
    const polled = this.dropped;
    this.polled = polled;
    const answer = await api.status(challenge.id, challenge.secret);
    if (this.polled === polled) this.polled = null;
    // A code may be on its way by now, and its answer counts.
    if (!isCurrent() || !this.isPolling()) return;
    if (answer.kind === 'ok') await this.apply(answer.status, answer.phoneMasked);
    if (answer.kind === 'not-found') await this.apply('expired');
  }

  async confirm(code: string) {
    const { challenge } = this;
    if (!challenge || this.state.phase !== 'code') return;
    if (!/^[0-9]{6}$/.test(code)) return this.set({ codeProblem: 'format' });

    const isCurrent = this.sinceNow();
    this.set({ phase: 'confirming', codeProblem: null });
    const answer = await this.options.api.confirm(challenge.id, challenge.secret, code);
    if (!isCurrent()) return;
    switch (answer.kind) {
      case 'ok':
        return this.apply(answer.status, answer.phoneMasked);
      case 'wrong-code':
        if (answer.status !== 'contact_received') return this.apply(answer.status);
        return this.set({
          phase: 'code',
          codeProblem: 'wrong',
          attemptsLeft: answer.attemptsLeft,
        });
      case 'conflict':
        return this.apply(answer.status);
      case 'not-found':
        return this.apply('expired');
      default:
        return this.set({ phase: 'code', codeProblem: 'network' });
    }
  }

  async retryTicket() {
    if (!this.state.ticketProblem) return;
    this.set({ ticketProblem: false });
    await this.exchange();
  }

  reset() {
    this.end(INITIAL_VERIFY_STATE);
  }

  /** The phone's secrets are being wiped at this moment. */
  readonly wipe = () => {
    this.options.store.invalidate();
    this.reset();
  };

  private async apply(status: ChallengeStatusName, phoneMasked: string | null = null) {
    switch (status) {
      case 'pending':
        return this.set({ phase: 'waiting' });
      case 'contact_received':
        return this.set({ phase: 'code', maskedPhone: null });
      case 'verified':
      case 'consumed':
        this.set({
          phase: 'verified',
          maskedPhone: phoneMasked ?? this.state.maskedPhone,
          codeProblem: null,
          ticketProblem: false,
        });
        return this.exchange();
      default:
        return this.end({ phase: status });
    }
  }

  private async exchange() {
    const { store, randomSecret, exchangeTicket } = this.options;
    if (!this.challenge) return;
    const isCurrent = this.sinceNow();
    const { id, secret, ticketSecret = randomSecret() } = this.challenge;
    if (!this.challenge.ticketSecret) {
      // Kept before it is used: the server gives the ticket again to whoever knows the same secret.
      this.challenge = { ...this.challenge, ticketSecret };
      await store.save(this.challenge).catch(() => undefined);
      if (!isCurrent()) return;
    }

    const { maskedPhone } = this.state;
    const answer = await exchangeTicket({
      challengeId: id,
      challengeSecret: secret,
      ticketSecret,
      phoneMasked: maskedPhone,
    }).catch(() => null);
    if (!isCurrent()) return;
    if (answer?.kind === 'ok') this.end({ phase: 'consumed', ticketKind: answer.ticketKind });
    else if (answer?.kind === 'gone') this.end({ phase: 'expired' });
    else this.set({ ticketProblem: true });
  }

  private hold(challenge: PhoneChallenge, botLinks: string[]) {
    this.challenge = challenge;
    this.botLinks = botLinks;
    this.pollingSince = this.options.monotonicNow();
    this.set({ phase: 'waiting' });
  }

  private end(changes: Partial<VerifyState>) {
    this.drop();
    this.set(changes);
  }

  private drop() {
    this.dropped += 1;
    this.challenge = null;
    this.botLinks = [];
    this.options.store.clear().catch(() => undefined);
  }

  private sinceNow(): () => boolean {
    const { dropped } = this;
    return () => this.dropped === dropped;
  }

  private set(changes: Partial<VerifyState>) {
    this.state = { ...this.state, ...changes, canReopen: this.botLinks.length > 0 };
    this.listeners.call();
  }
}
