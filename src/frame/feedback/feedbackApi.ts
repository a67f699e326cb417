/*
 * Sends feedback to the server and turns what happens into a FeedbackResult, so callers branch on
 * a kind instead of catching errors. A reply is sorted by its status, while anything thrown on the
 * way, including the abort after the timeout, becomes 'network'. The offline variant gives that
 * same answer without sending.
 */
import { retryAfter } from '@/account/api/call';
import { createApiClient, type Reply } from '@/account/api/client';
import type { FeedbackCategory } from './feedbackRules';
import type { TechInfo } from './techInfo';

export type FeedbackFailure =
  | { kind: 'unavailable' | 'invalid' | 'error' | 'network' }
  | { kind: 'rate-limited' | 'busy'; retryAfterSeconds: number | null };

export type FeedbackResult = { kind: 'accepted' } | FeedbackFailure;

export interface FeedbackApi {
  submit(
    category: FeedbackCategory,
    message: string,
    tech: TechInfo | null,
  ): Promise<FeedbackResult>;
}

const TIMEOUT_MS = 10_000;

export function createFeedbackApi(baseAddress: string, transport?: typeof fetch): FeedbackApi {
  const client = createApiClient(baseAddress, transport);
  return {
    async submit(category, message, tech) {
      const controller = new AbortController();
      const timer = setTimeout(() => controller.abort(), TIMEOUT_MS);
      try {
        const reply = await client.POST('/api/feedback', {
          body: { category, message: message.trim(), ...techMembers(tech) },
          signal: controller.signal,
          // The server's thanks may be no JSON; misread, they would make people send it again.
          read: 'nothing',
        });
        return outcomeOf(reply);
      } catch {
        return { kind: 'network' };
      } finally {
        // Runs on success and failure alike, so no timer is left waiting after the request has
        // ended.
        clearTimeout(timer);
      }
    },
  };
}

export const offlineFeedbackApi: FeedbackApi = {
  submit: async () => ({ kind: 'network' }),
};

/**
 * Leaves out missing and empty values, so with null the body holds just the category and the
 * message.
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
      // The object check must come first, since 'in' throws on a string or undefined. A 429
      // without the code 'busy' counts as 'rate-limited'.
      const busy = typeof error === 'object' && error !== null && 'code' in error;
      const kind = busy && error.code === 'busy' ? 'busy' : 'rate-limited';
      return { kind, retryAfterSeconds: retryAfter(response) };
    }
    case 404:
      return { kind: 'unavailable' };
    case 400:
      return { kind: 'invalid' };
    // Other 2xx statuses land here too: 202 is the one that counts as accepted.
    default:
      return { kind: 'error' };
  }
}
