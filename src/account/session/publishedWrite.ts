import type { ApiResult } from '@/api/call';
import type { ReplyOutcome } from '@/api/reply';
import { type SignedIn, sessionWrite, type WriteResult } from './callResults';

/** Brings this phone's copy of what the server publishes up to date. */
export type RefreshPublished = () => Promise<unknown>;

/** Changes what the server publishes, and lets this phone show it at once. */
export async function publishedWrite<Data>(
  account: SignedIn,
  refresh: RefreshPublished,
  operation: (access: string) => Promise<ApiResult<ReplyOutcome<Data>>>,
): Promise<WriteResult<Data>> {
  const result = await sessionWrite(account, operation);
  // Without an answer it may have gone through as well.
  if (result.kind === 'ok' || result.kind === 'uncertain') refresh().catch(() => undefined);
  return result;
}
