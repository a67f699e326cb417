/*
 * Submits a remark to the server and turns the reply into one of a few outcomes. The HTTP status
 * picks the outcome, and a call that throws becomes 'network', so callers look at the kind instead
 * of catching errors.
 */
import { retryAfter, withTimeLimit } from '@/api/call';
import { createApiClient, type Reply, type Transport } from '@/api/client';
import type { FeedbackCategory } from './feedbackRules';
import type { TechInfo } from './techInfo';

export type FeedbackFailure =
  | { kind: 'unavailable' | 'invalid' | 'error' | 'network' }
  | { kind: 'rate-limited' | 'busy'; retryAfterSeconds: number | null };

type FeedbackResult = { kind: 'accepted' } | FeedbackFailure;

export interface FeedbackApi {
  submit(
    category: FeedbackCategory,
    message: string,
    tech: TechInfo | null,
  ): Promise<FeedbackResult>;
}

const TIMEOUT_MS = 10_000;

export function createFeedbackApi(baseAddress: string, transport?: Transport): FeedbackApi {
  const client = createApiClient(baseAddress, transport);
  return {
    async submit(category, message, tech) {
      // Trimmed just as in validateFeedback, so the text that was counted is the text that goes
      // out.
      const body = { category, message: message.trim(), ...techMembers(tech) };
      try {
        const reply = await withTimeLimit(TIMEOUT_MS, (signal) =>
          // The server's thanks may be no JSON; misread, they would make people send it again.
          client.POST('/api/feedback', { body, signal, read: 'nothing' }),
        );
        return outcomeOf(reply);
      } catch {
        return { kind: 'network' };
      }
    },
  };
}

/**
 * Makes no request and reports a network failure for each remark, so the form keeps the text and
 * offers a retry.
 */
export const offlineFeedbackApi: FeedbackApi = {
  submit: async () => ({ kind: 'network' }),
};

/**
 * Null or empty details are left out rather than sent as blanks. For a null tech the result is an
 * empty object, which adds nothing to the body.
 */
function techMembers(tech: TechInfo | null): Record<string, string> {
  const members: Record<string, string> = {};
  if (tech?.appVersion) members.app_version = tech.appVersion;
  if (tech?.platform) members.platform = tech.platform;
  if (tech?.osVersion) members.os_version = tech.osVersion;
  return members;
}

function outcomeOf({ response, error }: Reply): FeedbackResult {
  switch (response.status) {
    case 202:
      return { kind: 'accepted' };
    case 429: {
      // Two refusals share status 429, and the error may have any shape, so it is tested before
      // code is read. { code: 'busy' } gives 'busy'; a string, null or another code gives
      // 'rate-limited'.
      const busy = typeof error === 'object' && error !== null && 'code' in error;
      const kind = busy && error.code === 'busy' ? 'busy' : 'rate-limited';
      return { kind, retryAfterSeconds: retryAfter(response) };
    }
    case 404:
      return { kind: 'unavailable' };
    case 400:
      return { kind: 'invalid' };
    default:
      return { kind: 'error' };
  }
}
