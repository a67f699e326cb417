/*
 * Sends a report to the server and turns whatever happens into one of a few outcomes, so callers
 * need no `catch`. The status alone decides the outcome, because the body of the answer is not
 * read. `offlineReportApi` keeps the same contract without sending anything.
 */
import { retryAfter, withTimeLimit } from '@/api/call';
import { createApiClient, type Transport } from '@/api/client';
import type { ReportReason } from './reportRules';

export interface MeetingReport {
  groupId: number;
  slotId: number;
  reason: ReportReason;
  message: string;
}

export type ReportFailure =
  | { kind: 'not-found' | 'invalid' | 'error' | 'network' }
  | { kind: 'rate-limited'; retryAfterSeconds: number | null };

export interface ReportApi {
  submit(report: MeetingReport): Promise<{ kind: 'accepted' } | ReportFailure>;
}

const TIMEOUT_MS = 10_000;

/** Sends without any sign of who reports, also for those who are signed in. */
export function createReportApi(baseAddress: string, transport?: Transport): ReportApi {
  const client = createApiClient(baseAddress, transport);
  return {
    async submit({ groupId, slotId, reason, message }) {
      const text = message.trim();
      // The group goes into the path and the slot into the body. A message of mere spaces trims to
      // an empty string, whose spread adds nothing, so the field is then left out altogether.
      const body = { reason, slot_id: slotId, ...(text && { message: text }) };
      try {
        const { response } = await withTimeLimit(TIMEOUT_MS, (signal) =>
          client.POST('/api/meetings/groups/{id}/reports', {
            path: { id: groupId },
            body,
            signal,
            // The server's thanks may be no JSON; misread, they would make people send it again.
            read: 'nothing',
          }),
        );
        return outcomeOf(response);
      } catch {
        // Whatever is thrown on the way ends here, so this kind does not prove that the report
        // failed to arrive.
        return { kind: 'network' };
      }
    },
  };
}

export const offlineReportApi: ReportApi = {
  submit: async () => ({ kind: 'network' }),
};

function outcomeOf(response: Response): { kind: 'accepted' } | ReportFailure {
  switch (response.status) {
    case 202:
      // Only 202 means accepted; even a 200 would fall through to `error`.
      return { kind: 'accepted' };
    case 429:
      return { kind: 'rate-limited', retryAfterSeconds: retryAfter(response) };
    case 404:
      return { kind: 'not-found' };
    case 400:
      return { kind: 'invalid' };
    default:
      return { kind: 'error' };
  }
}
