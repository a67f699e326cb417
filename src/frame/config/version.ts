import { installation } from '@/device/installation';

type Semver = [major: number, minor: number, patch: number];

export function parseSemver(value: unknown): Semver | null {
  if (typeof value !== 'string') return null;
  const groups = /^(\d{1,9})\.(\d{1,9})\.(\d{1,9})$/.exec(value.trim());
  return groups && [Number(groups[1]), Number(groups[2]), Number(groups[3])];
}

/** Below 0 when the first version is the older one. */
function compareSemver(a: Semver, b: Semver): number {
  return a[0] - b[0] || a[1] - b[1] || a[2] - b[2];
}

/** False when either can't be read: an app of unknown version is never told to update. */
export function isOlderThan(a: string | null, b: string | null): boolean {
  const first = parseSemver(a);
  const second = parseSemver(b);
  return first !== null && second !== null && compareSemver(first, second) < 0;
}

export function getAppVersion(): string | null {
  return installation.appVersion();
}
