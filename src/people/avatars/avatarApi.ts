/*
 * Describes the avatar endpoints as typed calls on one api object. The calls about the member's
 * own avatar all get back the same state, which parseOwnAvatar checks and renames into an
 * OwnAvatar, so a caller has the new state after a change without asking again. The two calls for
 * pictures read raw bytes instead, and parsePhoto decides whether these count.
 */
import * as v from 'valibot';
import { createApi } from '@/api/api';
import type { Transport } from '@/api/client';
import { dateTime, parserOf } from '@/api/parser';
import { type AvatarValue, parseAvatarField } from './avatarValue';

export interface OwnAvatar {
  avatar: AvatarValue;
  /** Whether the member may have a photo at all. */
  photoEnabled: boolean;
  /**
   * isPhotoBlocked compares this with the clock, so both must count in the same unit.
   */
  photoBlockedUntil: number | null;
  removedByModerationAt: number | null;
}

/** The largest photo that the app shows. */
const MAX_PHOTO_BYTES = 262_144;
/** A photo may take its time on a weak network. */
const UPLOAD_TIMEOUT_MS = 60_000;
/**
 * Anchored at the start, so a full address with a host doesn't match. The first group is the
 * person's id.
 */
const PHOTO_ADDRESS = /^\/api\/avatars\/([0-9a-f-]{36})\//;

/**
 * The check has to stand before the transform, because parseAvatarField hands undefined through as
 * a valid value. A null avatar passes and means that there is none.
 */
const parseOwnAvatar = parserOf<OwnAvatar>(() =>
  v.pipe(
    v.object({
      avatar: v.unknown(),
      photo_enabled: v.boolean(),
      photo_blocked_until: v.nullable(dateTime()),
      removed_by_moderation_at: v.nullable(dateTime()),
    }),
    v.check((own) => own.avatar !== undefined),
    v.transform((own) => ({
      avatar: parseAvatarField(own.avatar, personIn(own.avatar)),
      photoEnabled: own.photo_enabled,
      photoBlockedUntil: own.photo_blocked_until,
      removedByModerationAt: own.removed_by_moderation_at,
    })),
  ),
);

/** The state doesn't name the member; the address of their photo does. */
function personIn(avatar: unknown): string {
  // Destructuring null would throw, hence the empty object.
  const { url } = (avatar ?? {}) as { url?: unknown };
  // The id comes from the url itself, so parseAvatarField's comparison then proves that the rest
  // of the url is the stated sha256. It also tests the id more strictly: 36 hyphens would match
  // here, but not there.
  return (typeof url === 'string' && PHOTO_ADDRESS.exec(url)?.[1]) || '';
}

/**
 * An empty body is refused, and so is one byte over the limit: 262,144 bytes pass, 262,145 give
 * null.
 */
const parsePhoto = (body: unknown) =>
  body instanceof Uint8Array && body.length > 0 && body.length <= MAX_PHOTO_BYTES ? body : null;

export type AvatarApi = ReturnType<typeof createAvatarApi>;

export function createAvatarApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  return {
    ownAvatar: (access: string) => api.get('/api/account/avatar', parseOwnAvatar, { access }),

    setPreset: (access: string, preset: string) =>
      api.put('/api/account/avatar', parseOwnAvatar, { access, body: { preset } }),

    remove: (access: string) => api.delete('/api/account/avatar', parseOwnAvatar, { access }),

    // The bytes travel as the body itself, so their type has to be named in the header.
    uploadPhoto: (access: string, bytes: Uint8Array<ArrayBuffer>, type: string) =>
      api.put('/api/account/avatar/photo', parseOwnAvatar, {
        access,
        bytes,
        headers: { 'Content-Type': type },
        timeoutMs: UPLOAD_TIMEOUT_MS,
      }),

    photo: (access: string, personId: string, sha256: string) =>
      api.get('/api/avatars/{personId}/{sha256}', parsePhoto, {
        access,
        path: { personId, sha256 },
        read: 'bytes',
      }),

    /** For moderators: the photo that a report is about. */
    reportedPhoto: (access: string, reportId: number) =>
      api.get('/api/admin/reports/{reportId}/avatar', parsePhoto, {
        access,
        path: { reportId },
        read: 'bytes',
      }),
  };
}
