/*
 * A person's avatar, as it travels inside the records of people and as a saved contact keeps it.
 * Every record that brings one reads it here, so that each checks it in the same way.
 */

/** `undefined`: the record said nothing about an avatar. "unknown" is shown like none. */
export type AvatarValue =
  | { kind: 'preset'; preset: string }
  | { kind: 'photo'; url: string; sha256: string }
  | { kind: 'unknown' }
  | null
  | undefined;

/** What a saved contact keeps: the photo's address follows from the contact's own id. */
export type AvatarSnapshot = { kind: 'preset'; preset: string } | { kind: 'photo'; sha256: string };

const PRESET = /^[a-z0-9-]{1,24}$/;
const DIGEST = /^[0-9a-f]{64}$/;
const PERSON = /^[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}$/i;

export const photoPath = (personId: string, sha256: string) =>
  `/api/avatars/${personId.toLowerCase()}/${sha256}`;

/** A photo counts only under the address of the person whose record it came in. */
export function parseAvatarField(raw: unknown, personId: string): AvatarValue {
  if (raw === undefined || raw === null) return raw;
  const { kind, preset, sha256, url } = raw as Record<string, unknown>;
  if (kind === 'preset' && isText(preset, PRESET)) return { kind, preset };
  if (
    kind === 'photo' &&
    isText(sha256, DIGEST) &&
    PERSON.test(personId) &&
    url === photoPath(personId, sha256)
  ) {
    return { kind, url, sha256 };
  }
  return { kind: 'unknown' };
}

export function snapshotOf(value: AvatarValue): AvatarSnapshot | undefined {
  if (value?.kind === 'preset') return { kind: 'preset', preset: value.preset };
  if (value?.kind === 'photo') return { kind: 'photo', sha256: value.sha256 };
  return undefined;
}

/** Reads a stored snapshot, which holds exactly its two members. */
export function parseSnapshot(raw: unknown): AvatarSnapshot | null {
  if (typeof raw !== 'object' || raw === null || Object.keys(raw).length !== 2) return null;
  const { kind, preset, sha256 } = raw as Record<string, unknown>;
  if (kind === 'preset' && isText(preset, PRESET)) return { kind, preset };
  if (kind === 'photo' && isText(sha256, DIGEST)) return { kind, sha256 };
  return null;
}

export function sameSnapshot(a?: AvatarSnapshot, b?: AvatarSnapshot): boolean {
  return codeOf(a) === codeOf(b);
}

const codeOf = (snapshot?: AvatarSnapshot) =>
  snapshot && `${snapshot.kind} ${snapshot.kind === 'preset' ? snapshot.preset : snapshot.sha256}`;

export function valueOfSnapshot(
  snapshot: AvatarSnapshot | undefined,
  personId: string,
): AvatarValue {
  if (snapshot?.kind !== 'photo') return snapshot ?? null;
  return { ...snapshot, url: photoPath(personId, snapshot.sha256) };
}

function isText(value: unknown, form: RegExp): value is string {
  return typeof value === 'string' && form.test(value);
}
