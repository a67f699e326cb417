import { sha256Hex } from '@/frame/encoding/sha256';
import type { DevicePushRecord } from './pushStores';

const REFRESH_INTERVAL_MS = 86_400_000;

/** The server need not hear of the phone again yet. A clock that was set back proves nothing. */
export function isFresh(record: DevicePushRecord, token: string, now: number): boolean {
  const age = now - record.refreshedAt;
  return record.tokenSha256 === sha256Hex(token) && age >= 0 && age < REFRESH_INTERVAL_MS;
}

export const recordOf = (kinds: string[], token: string, now: number): DevicePushRecord => ({
  kinds,
  tokenSha256: sha256Hex(token),
  refreshedAt: now,
});

export const withKind = (kinds: readonly string[], kind: string) =>
  [...new Set([...kinds, kind])].sort();

export const withoutKind = (kinds: readonly string[], kind: string) =>
  kinds.filter((other) => other !== kind);
