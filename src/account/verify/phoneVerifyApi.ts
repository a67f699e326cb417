/*
 * Sends the phone challenge requests and turns each reply into a small answer tagged by its kind.
 * A request runs through exchange, which sets the time limit and makes 'error' of anything thrown;
 * then the HTTP status picks the case, and a parser checks the body and renames its fields. A body
 * that does not fit becomes 'error' too, so callers handle kinds and need no catch.
 */
import * as v from 'valibot';
import { API_TIMEOUT_MS, type Request, retryAfter, withTimeLimit } from '@/api/call';
import { createApiClient, type Reply, type Transport } from '@/api/client';
import { dateTime, finiteNumber, parserOf } from '@/api/parser';

/**
 * Feeds both the type and the check at run time, so a status word not listed here makes the whole
 * body unreadable.
 */
const STATUSES = [
  'pending',
  'contact_received',
  'verified',
  'consumed',
  'expired',
  'rejected',
] as const;

export type ChallengeStatusName = (typeof STATUSES)[number];

interface ChallengeStatus {
  status: ChallengeStatusName;
  phoneMasked: string | null;
}

interface NewChallenge {
  id: string;
  /**
   * Milliseconds since the epoch, parsed from the server's date text.
   */
  expiresAt: number;
  /** Both lead to the bot: one opens the Telegram app, the other a browser. */
  startUrl: string;
  startUrlApp: string;
}

type RateLimited = { kind: 'rate-limited'; retryAfterSeconds: number | null };

/**
 * VerifyService.start uses a failing kind directly as its phase, so each of them must also be a
 * VerifyPhase.
 */
type CreateAnswer =
  ({ kind: 'ok' } & NewChallenge) | { kind: 'blocked' | 'unavailable' | 'error' } | RateLimited;

type StatusAnswer =
  | ({ kind: 'ok' } & ChallengeStatus)
  | { kind: 'not-found' | 'unavailable' | 'error' }
  | RateLimited;

type ConfirmAnswer =
  | StatusAnswer
  | { kind: 'wrong-code'; status: ChallengeStatusName; attemptsLeft: number }
  | { kind: 'conflict'; status: ChallengeStatusName };

/**
 * Implementations must resolve for failures too: VerifyService awaits these calls without a catch,
 * and a rejected create or confirm would leave it in 'starting' or 'confirming'.
 */
export interface PhoneVerifyApi {
  create(secret: string, installId: string): Promise<CreateAnswer>;
  status(id: string, secret: string): Promise<StatusAnswer>;
  confirm(id: string, secret: string, code: string): Promise<ConfirmAnswer>;
}

const parseChallenge = parserOf<NewChallenge>(() =>
  v.pipe(
    v.object({
      id: v.string(),
      start_url: v.string(),
      start_url_app: v.string(),
      expires_at: dateTime(),
    }),
    v.transform(({ id, start_url, start_url_app, expires_at }) => ({
      id,
      startUrl: start_url,
      startUrlApp: start_url_app,
      expiresAt: expires_at,
    })),
  ),
);

/**
 * A phone_masked of the wrong type becomes null instead of costing the status. The date is not
 * passed on, but a body with an unreadable one is still refused.
 */
const parseStatus = parserOf<ChallengeStatus>(() =>
  v.pipe(
    v.object({
      status: v.picklist(STATUSES),
      expires_at: dateTime(),
      phone_masked: v.fallback(v.nullable(v.string()), null),
    }),
    v.transform(({ status, phone_masked }) => ({ status, phoneMasked: phone_masked })),
  ),
);

/**
 * The status is required, the count is not: { status: 'expired' } reads as 0 attempts left.
 */
const parseRefusal = parserOf(() =>
  v.object({ status: v.picklist(STATUSES), attempts_left: v.fallback(finiteNumber(), 0) }),
);

/**
 * Tests pass their own transport to answer without a network.
 */
export function createPhoneVerifyApi(baseAddress: string, transport?: Transport): PhoneVerifyApi {
  const client = createApiClient(baseAddress, transport);
  return {
    create: (secret, installId) =>
      exchange(
        (signal) =>
          client.POST('/api/auth/phone-challenges', {
            headers: { 'X-Install-Id': installId },
            body: { secret },
            signal,
          }),
        createAnswer,
      ),

    status: (id, secret) =>
      exchange(
        (signal) =>
          client.POST('/api/auth/phone-challenges/{id}/status', {
            path: { id },
            body: { secret },
            signal,
          }),
        statusAnswer,
      ),

    confirm: (id, secret, code) =>
      exchange(
        (signal) =>
          client.POST('/api/auth/phone-challenges/{id}/confirm', {
            path: { id },
            body: { secret, code },
            signal,
          }),
        confirmAnswer,
      ),
  };
}

/** For a build without a server. */
export const unavailablePhoneVerifyApi: PhoneVerifyApi = {
  // The service takes this over as its phase, so a start ends here without holding a challenge.
  create: async () => ({ kind: 'unavailable' }),
  status: async () => ({ kind: 'unavailable' }),
  confirm: async () => ({ kind: 'unavailable' }),
};

async function exchange<Answer>(
  request: Request,
  answer: (reply: Reply) => Answer,
): Promise<Answer | { kind: 'error' }> {
  try {
    // The reply is read inside the try as well, so an exception while reading it also ends as
    // 'error'.
    return answer(await withTimeLimit(API_TIMEOUT_MS, request));
  } catch {
    return { kind: 'error' };
  }
}

function createAnswer({ data, error, response }: Reply): CreateAnswer {
  switch (response.status) {
    case 201: {
      const challenge = parseChallenge(data);
      return challenge ? { kind: 'ok', ...challenge } : { kind: 'error' };
    }
    case 429:
      return rateLimited(response);
    case 403:
      // Another 403 must not tell the member that the account is blocked.
      return { kind: hasCode(error, 'account_blocked') ? 'blocked' : 'error' };
    // No challenge is named in this request, so a 404 cannot mean a lost one as it does in
    // statusAnswer.
    case 404:
    case 503:
      return { kind: 'unavailable' };
    default:
      return { kind: 'error' };
  }
}

/**
 * While polling, only 'ok' and 'not-found' move the service on; after the other kinds it stays in
 * its phase and can ask again.
 */
function statusAnswer({ data, response }: Reply): StatusAnswer {
  switch (response.status) {
    case 200: {
      const status = parseStatus(data);
      return status ? { kind: 'ok', ...status } : { kind: 'error' };
    }
    case 404:
      return { kind: 'not-found' };
    case 429:
      return rateLimited(response);
    default:
      return { kind: 'error' };
  }
}

/**
 * Only 400 and 409 carry a refusal, and it is read from the error body, not from data. Other
 * statuses, and refusals that cannot be parsed, go to statusAnswer: 200 gives 'ok', 404
 * 'not-found', and an unreadable 409 'error'.
 */
function confirmAnswer(reply: Reply): ConfirmAnswer {
  const { status } = reply.response;
  const refusal = status === 400 || status === 409 ? parseRefusal(reply.error) : null;
  if (!refusal) return statusAnswer(reply);
  return status === 409
    ? { kind: 'conflict', status: refusal.status }
    : { kind: 'wrong-code', status: refusal.status, attemptsLeft: refusal.attempts_left };
}

const rateLimited = (response: Response): RateLimited => ({
  kind: 'rate-limited',
  retryAfterSeconds: retryAfter(response),
});

/**
 * The body can be of any shape. The null check is needed because typeof null is 'object' and 'in'
 * throws on null.
 */
const hasCode = (error: unknown, code: string) =>
  typeof error === 'object' && error !== null && 'code' in error && error.code === code;
