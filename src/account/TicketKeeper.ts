import type { AccountStatePublisher } from './AccountStatePublisher';
import {
  type AccountTicket,
  parseTicket,
  type TicketAttempt,
  type TicketSummary,
} from './accountTicket';
import { TICKET_KEY } from './vault/secretKeys';
import type { SecureVault } from './vault/secureVault';

export class TicketKeeper {
  private ticket: AccountTicket | null = null;
  /** Of the recorded attempt. A PIN is never stored, so after a restart nobody knows it. */
  private attemptedPin: string | null = null;

  constructor(
    private readonly vault: SecureVault,
    private readonly state: AccountStatePublisher,
  ) {}

  get current(): AccountTicket | null {
    return this.ticket;
  }

  get summary(): TicketSummary | null {
    return this.ticket && { kind: this.ticket.kind, attempted: this.ticket.attempted };
  }

  load(stored: string | null) {
    this.ticket = parseTicket(stored);
  }

  /** False when the phone's secrets were wiped since the given generation. */
  async hold(ticket: AccountTicket, generation: number): Promise<boolean> {
    if (!(await this.vault.set(TICKET_KEY, JSON.stringify(ticket), generation))) return false;
    this.ticket = ticket;
    this.state.set({ ticket: this.summary, notice: null });
    return true;
  }

  /** Must be stored before the attempt is sent: its answer may never come. */
  async recordAttempt(attempted: TicketAttempt, pin: string) {
    this.attemptedPin = pin;
    await this.replace(attempted);
  }

  wasAttemptedWith(pin: string): boolean {
    return this.attemptedPin === pin;
  }

  async clearAttempt() {
    this.attemptedPin = null;
    await this.replace(null).catch(() => undefined);
  }

  /** Leaves the stored ticket and the published state to the caller. */
  forget() {
    this.attemptedPin = null;
    this.ticket = null;
  }

  async drop() {
    this.forget();
    this.state.set({ ticket: null });
    await this.removeStored();
  }

  async removeStored() {
    await this.vault.remove(TICKET_KEY).catch(() => undefined);
  }

  private async replace(attempted: TicketAttempt | null) {
    if (!this.ticket) return;
    this.ticket = { ...this.ticket, attempted };
    this.state.set({ ticket: this.summary });
    await this.vault.set(TICKET_KEY, JSON.stringify(this.ticket));
  }
}
