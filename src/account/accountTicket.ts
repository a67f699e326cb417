import * as v from 'valibot';
import { finiteNumber, parserOf, readJson } from '@/api/parser';
import type { TicketGrant } from './api/authApi';
import type { CodeOwner } from './pendingCodes';

/** The operations that make or move an account, and may have done so without an answer. */
const ATTEMPTS = ['register', 'start-fresh', 'recover'] as const;

export type TicketAttempt = (typeof ATTEMPTS)[number];

/** The right, won by proving a phone number, to get into an account. */
export interface AccountTicket extends TicketGrant {
  secret: string;
  /** Sent with this ticket, without a definite refusal since. */
  attempted: TicketAttempt | null;
  phoneMasked: string | null;
}

export type TicketSummary = Pick<AccountTicket, 'kind' | 'attempted'>;

const parse = parserOf<AccountTicket>(() =>
  v.object({
    secret: v.string(),
    kind: v.picklist(['register', 'login', 'blocked']),
    ticketId: v.string(),
    expiresAt: finiteNumber(),
    attempted: v.fallback(v.nullable(v.picklist(ATTEMPTS)), null),
    phoneMasked: v.fallback(v.nullable(v.string()), null),
  }),
);

export const parseTicket = (stored: string | null) => readJson(stored, parse);

export const ticketOwner = ({ ticketId, phoneMasked }: AccountTicket): CodeOwner => ({
  accountId: null,
  ticketId,
  phoneMasked,
});
