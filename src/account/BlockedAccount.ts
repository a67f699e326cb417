/*
 * Reads the notices of a blocked account, sends appeals against them, and holds the unsent appeal
 * texts in memory. Both server calls pass through one gate, which hands them the current ticket's
 * secret or answers without calling the server. Drafts need no ticket. `AccountService` clears
 * them all on a wipe and after an exchange that yields a ticket of another kind.
 */
import { type AccountFailure, mapError } from './accountFailure';
import {
  type AccountNotice,
  type AppealRefusal,
  appealRefusal,
  type BlockedNotices,
  type NoticesApi,
} from './api/noticesApi';
import type { TicketKeeper } from './TicketKeeper';

type BlockedNoticesAnswer = { kind: 'notices'; data: BlockedNotices } | AccountFailure;

type BlockedAppealAnswer =
  | { kind: 'appealed'; notice: AccountNotice }
  | { kind: 'appeal-refused'; reason: AppealRefusal }
  | AccountFailure;

/** What the ticket of a blocked number allows: reading the decisions and appealing them. */
export class BlockedAccount {
  /** Appeals typed and not sent, by notice. They are never stored. */
  private readonly drafts = new Map<number, string>();

  constructor(
    private readonly api: Pick<NoticesApi, 'blockedList' | 'blockedAppeal'>,
    private readonly tickets: TicketKeeper,
  ) {}

  notices(pin: string): Promise<BlockedNoticesAnswer> {
    return this.withTicket(async (secret) => {
      const result = await this.api.blockedList(secret, pin);
      return result.kind === 'ok' ? { kind: 'notices', data: result.data } : mapError(result);
    });
  }

  appeal(noticeId: number, pin: string, message: string): Promise<BlockedAppealAnswer> {
    return this.withTicket(async (secret) => {
      const result = await this.api.blockedAppeal(secret, pin, noticeId, message);
      if (result.kind === 'ok') {
        this.drafts.delete(noticeId);
        return { kind: 'appealed', notice: result.data };
      }
      const reason = appealRefusal(result);
      // A failure that is no refusal leaves the draft in place, so the text survives for another
      // try.
      if (!reason) return mapError(result);
      // Only a text that is too short can be mended and sent again.
      if (reason !== 'too-short') this.drafts.delete(noticeId);
      return { kind: 'appeal-refused', reason };
    });
  }

  draft(noticeId: number): string {
    return this.drafts.get(noticeId) ?? '';
  }

  setDraft(noticeId: number, text: string) {
    // Emptying the text removes the entry, so the map holds only notices with something typed.
    if (text) this.drafts.set(noticeId, text);
    else this.drafts.delete(noticeId);
  }

  clearDrafts() {
    this.drafts.clear();
  }

  /**
   * Looks at the ticket when the operation's turn comes, not when it was asked for: without one
   * the answer is `stale`, with another kind `wrong-kind`, and `task` does not run.
   */
  private async withTicket<Answer>(
    task: (secret: string) => Promise<Answer>,
  ): Promise<Answer | AccountFailure> {
    const ticket = this.tickets.current;
    if (!ticket) return { kind: 'stale' };
    return ticket.kind === 'blocked' ? task(ticket.secret) : { kind: 'wrong-kind' };
  }
}
