import * as v from 'valibot';
import { finiteNumber, parserOf, readJson } from '@/api/parser';
import type { RecoveryCode } from './recoveryCode';

const PURPOSES = ['register', 'start-fresh', 'recover', 'rotate'] as const;
const STATUSES = ['prepared', 'sent', 'confirmed'] as const;

export type CodePurpose = (typeof PURPOSES)[number];

/** Whom a code was made for; what is not known is null. */
export interface CodeOwner {
  accountId: string | null;
  ticketId: string | null;
  phoneMasked: string | null;
}

/** A recovery code made on this phone and kept until the server's definite answer. */
export interface PendingCode extends RecoveryCode, CodeOwner {
  purpose: CodePurpose;
  /** "confirmed" codes are in force, and the member has yet to write them down. */
  status: (typeof STATUSES)[number];
  /** In epoch milliseconds; null when it was never sent, or by an older version of the app. */
  sentAt: number | null;
  /** Long enough after it was sent, the server was seen to hold another code. */
  checkedAfterSend: boolean;
  /** Sent at least once without a definite answer. */
  maybeApplied: boolean;
}

export type PendingCodeList = readonly PendingCode[];

/** Codes that the server may hold are kept beyond this number. */
const MAX_PENDING_CODES = 5;

/** A request that the phone has given up on may still reach the server for so long. */
export const LATE_REQUEST_MS = 60_000;

const textOrNull = () => v.fallback(v.nullable(v.string()), null);

const parseCode = parserOf<PendingCode>(() =>
  v.pipe(
    v.object({
      purpose: v.picklist(PURPOSES),
      display: v.string(),
      ref: v.string(),
      secret: v.string(),
      secretHash: v.string(),
      accountId: textOrNull(),
      ticketId: textOrNull(),
      phoneMasked: textOrNull(),
      status: v.fallback(v.optional(v.picklist(STATUSES)), undefined),
      sentAt: v.fallback(v.nullable(finiteNumber()), null),
      checkedAfterSend: v.fallback(v.boolean(), false),
      maybeApplied: v.fallback(v.boolean(), false),
      // Older versions of the app told the status by these two.
      state: v.optional(v.unknown()),
      sentSeq: v.optional(v.unknown()),
    }),
    v.transform(({ state, sentSeq, ...code }) => {
      const olderStatus =
        state === 'applied' ? 'confirmed' : sentSeq === null ? 'prepared' : 'sent';
      const status = code.status ?? olderStatus;
      // Of a code read back as sent, the answer may have been lost with the last run of the app.
      return { ...code, status, maybeApplied: code.maybeApplied || status === 'sent' };
    }),
  ),
);

export function parsePendingList(stored: string | null): PendingCode[] {
  // Older versions of the app kept a single code.
  const items = readJson(stored, (value) => (Array.isArray(value) ? value : [value]));
  return (items ?? []).map(parseCode).filter((code) => code !== null);
}

export const preparedCode = (
  purpose: CodePurpose,
  code: RecoveryCode,
  owner: CodeOwner,
): PendingCode => ({
  ...code,
  ...owner,
  purpose,
  status: 'prepared',
  sentAt: null,
  checkedAfterSend: false,
  maybeApplied: false,
});

/** Drops the oldest codes that were never sent and that no operation is about to use. */
export function pruned(codes: PendingCodeList): PendingCodeList {
  const inUse = PURPOSES.map((purpose) =>
    codes.filter((code) => code.purpose === purpose && code.status !== 'confirmed').at(-1),
  );
  let surplus = codes.length - MAX_PENDING_CODES;
  return codes.filter((code) => {
    const dropped = surplus > 0 && code.status === 'prepared' && !inUse.includes(code);
    if (dropped) surplus -= 1;
    return !dropped;
  });
}

/**
 * The code to send, or to send again: the newest of the purpose that is not settled yet. Never one
 * made for somebody else: they have seen it, and it may be their only valid one.
 */
export function latestOpen(
  codes: PendingCodeList,
  purpose: CodePurpose,
  owner: CodeOwner,
): PendingCode | undefined {
  const boundBy = {
    register: 'phoneMasked',
    'start-fresh': 'phoneMasked',
    recover: 'ticketId',
    rotate: 'accountId',
  } as const;
  const member = boundBy[purpose];
  return codes
    .filter(
      (code) =>
        code.purpose === purpose &&
        code.status !== 'confirmed' &&
        (code[member] === null || code[member] === owner[member]),
    )
    .at(-1);
}

export function markedSent(
  codes: PendingCodeList,
  ref: string,
  owner: CodeOwner,
  now: number,
): PendingCode[] {
  return codes.map((code) =>
    code.ref === ref && code.status !== 'confirmed'
      ? {
          ...code,
          status: 'sent',
          sentAt: now,
          checkedAfterSend: false,
          accountId: owner.accountId ?? code.accountId,
          ticketId: owner.ticketId ?? code.ticketId,
          phoneMasked: owner.phoneMasked ?? code.phoneMasked,
        }
      : code,
  );
}

export function settled(
  codes: PendingCodeList,
  ref: string,
  outcome: 'maybe' | 'refused',
): PendingCode[] {
  return codes.map((code) => {
    if (code.ref !== ref || code.status !== 'sent') return code;
    if (outcome === 'maybe') return { ...code, maybeApplied: true };
    // A refusal says nothing of an earlier send that got no answer.
    if (code.maybeApplied) return code;
    return { ...code, status: 'prepared', checkedAfterSend: false };
  });
}

/**
 * Compares the codes with the one that the server now holds for the account. `sentRef` is the code
 * of the request that was just accepted. `applied` tells whether a code came into force.
 */
export function confirmed(
  codes: PendingCodeList,
  account: { id: string; recoveryRef: string },
  sentRef: string | null,
  now: number,
): { codes: PendingCode[]; applied: boolean } {
  let applied = false;
  const next = codes.flatMap((code): PendingCode[] => {
    if (code.status === 'confirmed') return [code];
    if (code.ref === account.recoveryRef || code.ref === sentRef) {
      applied = true;
      // Only a recovery's code is still unseen; the others were written down before they were sent.
      return code.purpose === 'recover'
        ? [{ ...code, status: 'confirmed', accountId: account.id }]
        : [];
    }
    const replaced =
      code.status === 'sent' && code.accountId === account.id && !mayArrive(code, now);
    return [replaced && !code.checkedAfterSend ? { ...code, checkedAfterSend: true } : code];
  });
  return { codes: next, applied };
}

/** A clock that was set back must not keep the code in doubt for longer. */
const mayArrive = ({ sentAt }: PendingCode, now: number) =>
  sentAt !== null && now >= sentAt && now - sentAt < LATE_REQUEST_MS;

/** A code known to be another account's is nobody's business until that account is back. */
export const concerns = (code: PendingCode, accountId: string | null) =>
  accountId === null || code.accountId === null || code.accountId === accountId;

/** Codes that a member would lose with a sign-out although they may be the valid ones. */
export const hasUnresolved = (codes: PendingCodeList, accountId: string | null) =>
  codes.some(
    (code) =>
      concerns(code, accountId) &&
      (code.status === 'confirmed' || (code.status === 'sent' && code.maybeApplied)),
  );
