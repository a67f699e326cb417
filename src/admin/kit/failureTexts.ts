import type { FailureReason, WriteResult } from '@/account/session/callResults';
import { pl } from '@/text/pl';

const { common } = pl.meetingPanel;

export function readFailureText(reason: FailureReason): string {
  switch (reason) {
    case 'network':
      return common.offline;
    case 'rate-limited':
      return common.rateLimited;
    case 'forbidden':
    case 'not-found':
    case 'unavailable':
      return common.noPermission;
    case 'consents':
      return common.consents;
    case 'signed-out':
      return common.signedOut;
    default:
      return common.error;
  }
}

/**
 * What a save came to, in words; null when it went through. `conflicts` are a feature's own words
 * for what stands in the way, by the server's codes.
 */
export function writeFailureText(
  result: WriteResult<unknown>,
  conflicts: Readonly<Record<string, string>> = {},
): string | null {
  switch (result.kind) {
    case 'ok':
      return null;
    case 'invalid':
      return common.invalid;
    case 'conflict': {
      const known = new Map(Object.entries({ version_conflict: common.conflict, ...conflicts }));
      return known.get(result.code) ?? (result.detail || common.error);
    }
    case 'uncertain':
      return common.uncertain;
    case 'failed':
      return readFailureText(result.reason);
  }
}

/** What the screen shows is no longer this admin's, or no longer there. */
export const isGone = (reason: FailureReason) =>
  reason === 'forbidden' || reason === 'not-found' || reason === 'unavailable';

export const goneAfter = (result: WriteResult<unknown>) =>
  result.kind === 'failed' && isGone(result.reason);
