import * as v from 'valibot';
import { createApi, noContent, type Parse } from '@/api/api';
import type { Transport } from '@/api/client';
import { dateTime, finiteNumber, parserOf } from '@/api/parser';
import { parseStanding, type Standing } from '../standing';
import { type NoticeCounts, parseNoticeCounts } from './noticesApi';

export interface Account {
  id: string;
  phoneMasked: string;
  createdAt: number;
  /** Names the account's current recovery code. */
  recoveryRef: string;
}

export type ConsentKind = 'terms' | 'privacy' | 'sensitive';

/** One version of a consent document. */
export interface ConsentVersion {
  kind: ConsentKind;
  version: number;
}

export interface ConsentRef extends ConsentVersion {
  title: string;
}

export interface ScheduledDeletion {
  scheduledAt: number;
  dueAt: number;
  source: string;
}

export interface AccountMe extends Account {
  consentsRequired: ConsentRef[];
  deletion: ScheduledDeletion | null;
  standing: Standing;
  notices: NoticeCounts;
}

export interface AccessGrant {
  access: string;
  accessExpiresAt: number;
}

export interface SessionGrant extends AccessGrant {
  refresh: string;
  account: Account;
}

export interface TicketGrant {
  /** No account has the number yet; one has it; the one that has it is blocked. */
  kind: 'register' | 'login' | 'blocked';
  ticketId: string;
  expiresAt: number;
}

/** What the server learns of a new recovery code. */
interface RecoveryCodeProof {
  ref: string;
  secretHash: string;
}

const accountSchema = () =>
  v.pipe(
    v.object({
      id: v.string(),
      phone_masked: v.string(),
      created_at: dateTime(),
      recovery_ref: v.string(),
    }),
    v.transform(
      ({ id, phone_masked, created_at, recovery_ref }): Account => ({
        id,
        phoneMasked: phone_masked,
        createdAt: created_at,
        recoveryRef: recovery_ref,
      }),
    ),
  );

export const consentRefSchema = () =>
  v.object({
    kind: v.picklist(['terms', 'privacy', 'sensitive']),
    version: finiteNumber(),
    title: v.string(),
  });

const parseAccount = parserOf<Account>(accountSchema);

const parseDuties = parserOf(() =>
  v.object({
    consents_required: v.array(consentRefSchema()),
    deletion: v.nullish(
      v.pipe(
        v.object({ scheduled_at: dateTime(), due_at: dateTime(), source: v.string() }),
        v.transform(
          ({ scheduled_at, due_at, source }): ScheduledDeletion => ({
            scheduledAt: scheduled_at,
            dueAt: due_at,
            source,
          }),
        ),
      ),
      null,
    ),
    notices: v.optional(v.unknown()),
  }),
);

export function parseMe(reply: unknown): AccountMe | null {
  const account = parseAccount(reply);
  const duties = parseDuties(reply);
  const standing = parseStanding(reply);
  const notices = parseNoticeCounts(duties?.notices);
  if (!account || !duties || !standing || !notices) return null;
  return {
    ...account,
    consentsRequired: duties.consents_required,
    deletion: duties.deletion,
    standing,
    notices,
  };
}

const parseSession = parserOf<SessionGrant>(() =>
  v.pipe(
    v.object({
      access: v.string(),
      refresh: v.string(),
      access_expires_at: dateTime(),
      account: accountSchema(),
    }),
    v.transform(({ access_expires_at, ...grant }) => ({
      ...grant,
      accessExpiresAt: access_expires_at,
    })),
  ),
);

const parseTicket = parserOf<TicketGrant>(() =>
  v.pipe(
    v.object({
      kind: v.picklist(['register', 'login', 'blocked']),
      ticket: v.string(),
      expires_at: dateTime(),
    }),
    v.transform(({ kind, ticket, expires_at }) => ({
      kind,
      ticketId: ticket,
      expiresAt: expires_at,
    })),
  ),
);

const parseAccess = parserOf<AccessGrant>(() =>
  v.pipe(
    v.object({ access: v.string(), access_expires_at: dateTime() }),
    v.transform(({ access, access_expires_at }) => ({
      access,
      accessExpiresAt: access_expires_at,
    })),
  ),
);

const parseDeletionStatus = parserOf<{ deletedAt: number }>(() =>
  v.pipe(
    v.object({ deleted_at: dateTime() }),
    v.transform(({ deleted_at }) => ({ deletedAt: deleted_at })),
  ),
);

/** Kept as the text that the member reads and saves. */
const parseExport = (reply: unknown) =>
  typeof reply === 'object' && reply !== null ? JSON.stringify(reply, null, 2) : null;

export type AuthApi = ReturnType<typeof createAuthApi>;

export function createAuthApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);

  const post = <Data>(path: string, body: object, parse: Parse<Data>) =>
    api.post(path, parse, { body });

  return {
    ticket: (challengeId: string, challengeSecret: string, ticketHash: string) =>
      post(
        '/api/auth/tickets',
        { challenge_id: challengeId, secret: challengeSecret, ticket_hash: ticketHash },
        parseTicket,
      ),

    register: (
      ticketSecret: string,
      pin: string,
      code: RecoveryCodeProof,
      consents: ConsentVersion[],
    ) => post('/api/auth/register', newAccount(ticketSecret, pin, code, consents), parseSession),

    /** Replaces the account that holds the ticket's number by a new one. */
    startFresh: (
      ticketSecret: string,
      pin: string,
      code: RecoveryCodeProof,
      consents: ConsentVersion[],
    ) =>
      post(
        '/api/auth/start-fresh',
        { ...newAccount(ticketSecret, pin, code, consents), confirm: true },
        parseSession,
      ),

    login: (ticketSecret: string, pin: string) =>
      post('/api/auth/login', { ticket_secret: ticketSecret, pin }, parseSession),

    recover: (
      ticketSecret: string,
      typedRecoveryCode: string,
      pin: string,
      newCode: RecoveryCodeProof,
    ) =>
      post(
        '/api/auth/recover',
        {
          ticket_secret: ticketSecret,
          recovery_code: typedRecoveryCode,
          pin,
          ...replacementCode(newCode),
        },
        parseSession,
      ),

    refresh: (refreshToken: string) =>
      post('/api/auth/refresh', { refresh: refreshToken }, parseAccess),

    logout: (access: string) => api.post('/api/auth/logout', noContent, { access }),

    me: (access: string) => api.get('/api/account/me', parseMe, { access }),

    logoutAll: (access: string, pin: string) =>
      api.post('/api/account/logout-all', noContent, { access, body: { pin } }),

    deleteAccount: (access: string, pin: string, operationId: string) =>
      api.post('/api/account/delete', noContent, {
        access,
        body: { pin, operation_id: operationId },
      }),

    cancelDeletion: (access: string, pin: string) =>
      api.post('/api/account/delete/cancel', parseMe, { access, body: { pin } }),

    exportData: (access: string, pin: string) =>
      api.post('/api/account/export', parseExport, { access, body: { pin } }),

    /** Needs no session: the account may be gone. */
    deletionStatus: (operationId: string) =>
      api.get('/api/account-deletions/{operation_id}', parseDeletionStatus, {
        path: { operation_id: operationId },
      }),

    changeRecoveryCode: (access: string, pin: string, newCode: RecoveryCodeProof) =>
      api.post('/api/account/recovery-code', parseAccount, {
        access,
        body: { pin, ...replacementCode(newCode) },
      }),
  };
}

const newAccount = (
  ticketSecret: string,
  pin: string,
  code: RecoveryCodeProof,
  consents: ConsentVersion[],
) => ({
  ticket_secret: ticketSecret,
  pin,
  recovery_ref: code.ref,
  recovery_secret_hash: code.secretHash,
  consents: consents.map(({ kind, version }) => ({ kind, version })),
});

const replacementCode = (code: RecoveryCodeProof) => ({
  new_recovery_ref: code.ref,
  new_recovery_secret_hash: code.secretHash,
});
