/*
 * Keeps a preset or a photo for each account, takes uploads and serves the pictures. The owner's
 * changes are merged into the stored entry by change, and a removal by the moderators goes through
 * removePhoto, which also bars new photos for a time. Other records show a person through
 * avatarField, whose photo address contains the hash of the bytes. The serving endpoint compares
 * that hash, so the address of a replaced photo stops working.
 */
import { createHash } from 'node:crypto';
import * as v from 'valibot';
import { accountOfPhone, isoTime } from '../account/accounts';
import { signedInWithConsents } from '../account/consents';
import type { Account } from '../account/records';
import { signedIn } from '../account/sessions';
import { remoteConfig } from '../frame/config';
import { Answer, Refusal } from '../http/Answer';
import { type Call, endpoints, read } from '../http/endpoints';
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { worldState } from '../worldState';
import { members } from '../worlds/members';
import { samplePhoto } from './samplePhoto';
import { MAX_UPLOAD_BYTES, smallerJpeg, uploadedType } from './uploadedPicture';

/**
 * The owner's choices keep at most one of preset and photo set, as choosing either clears the
 * other. The two moderation dates survive such changes.
 */
interface OwnAvatar {
  preset?: string;
  photo?: { bytes: Buffer; sha256: string; type: string };
  photoBlockedUntil?: number;
  removedByModerationAt?: number;
}

/**
 * Applied only to uploads above MAX_PHOTO_BYTES; a smaller file keeps its dimensions.
 */
const MAX_PHOTO_SIDE = 640;
/** The app shows no larger ones. */
const MAX_PHOTO_BYTES = 262_144;

/** By the ids of their accounts. */
const avatars = worldState(
  ({ startedAt }) =>
    new Map<string, OwnAvatar>([
      [members.marek.id, { photo: photoOf(samplePhoto(25), 'image/png') }],
      [members.zofia.id, { photo: photoOf(samplePhoto(200), 'image/png') }],
      [
        members.ewa.id,
        {
          preset: 'leaf-c05',
          photoBlockedUntil: startedAt + 20 * DAY_MS,
          removedByModerationAt: startedAt - 10 * DAY_MS,
        },
      ],
      ['a0000000-0000-4000-8000-000000000301', { preset: 'sun-c02' }],
      ['a0000000-0000-4000-8000-000000000303', { preset: 'waves-c07' }],
      ['a0000000-0000-4000-8000-000000000305', { photo: photoOf(samplePhoto(200), 'image/png') }],
      ['a0000000-0000-4000-8000-000000000310', { preset: 'leaf-c03' }],
    ]),
);

export const avatarEndpoints = endpoints({
  'GET /api/account/avatar': (call) => ownView(call.world, withProfile(call)),

  'PUT /api/account/avatar': (call) => {
    const account = withProfile(call);
    const { preset } = read(
      call,
      v.object({ preset: v.pipe(v.string(), v.regex(/^[a-z0-9-]{1,24}$/)) }),
    );
    // The explicit undefined is needed: change spreads these fields over the stored entry, so with
    // the key left out the old photo would stay.
    return change(call.world, account, { preset, photo: undefined });
  },

  'DELETE /api/account/avatar': (call) =>
    change(call.world, withProfile(call), { preset: undefined, photo: undefined }),

  'PUT /api/account/avatar/photo': async (call) => {
    const account = withProfile(call);
    const { world, body } = call;
    // Zero stands for no bar and is never in the future. The bar ends at the very moment it names,
    // and presets stay available while it lasts.
    const { photoBlockedUntil = 0 } = avatarOf(world, account.id);
    if (photoBlockedUntil > world.now()) throw new Refusal(403, 'photo_blocked');
    if (body.length > MAX_UPLOAD_BYTES) throw new Refusal(413, 'too_large');
    const type = uploadedType(body);
    // Judged from the bytes themselves, and before the picture is made smaller.
    if (!type) throw new Refusal(415, 'invalid_image');
    // Up to 262,144 bytes the upload is stored byte for byte; above that it is encoded anew as
    // JPEG. The hash belongs to the stored bytes, so after a conversion the client can't work it
    // out from its own file and has to take it from the answer.
    const photo =
      body.length > MAX_PHOTO_BYTES
        ? photoOf(await smallerJpeg(body, MAX_PHOTO_SIDE), 'image/jpeg')
        : photoOf(body, type);
    return change(world, account, { preset: undefined, photo });
  },

  'GET /api/avatars/{person_id}/{sha256}': (call) => {
    signedIn(call);
    const { photo } = avatarOf(call.world, call.path.person_id);
    // Without a photo the left side is undefined and differs from any text in the path, so a
    // missing photo and an outdated hash give the same 404.
    if (photo?.sha256 !== call.path.sha256) throw new Refusal(404, 'not_found');
    return new Answer(200, photo.bytes, { 'Content-Type': photo.type });
  },
});

/** The member `avatar` of every record that shows a person. */
export function avatarField(world: World, personId: string) {
  const { preset, photo } = avatarOf(world, personId);
  // The preset wins if an entry holds both.
  if (preset) return { kind: 'preset', preset };
  if (!photo) return null;
  const { sha256 } = photo;
  return { kind: 'photo', sha256, url: `/api/avatars/${personId}/${sha256}` };
}

export const photoBytes = (world: World, personId: string) => avatarOf(world, personId).photo;

/** The moderators have taken the photo down. */
export function removePhoto(world: World, personId: string, blockedForDays: number) {
  // The preset is kept. The bar is counted from now and replaces an earlier end date; the two
  // aren't added up.
  avatars(world).set(personId, {
    ...avatarOf(world, personId),
    photo: undefined,
    removedByModerationAt: world.now(),
    photoBlockedUntil: world.now() + blockedForDays * DAY_MS,
  });
}

/**
 * Somebody without an entry gets a new empty object that isn't in the map. Writing into it would
 * be lost, so changes are stored with set.
 */
const avatarOf = (world: World, personId: string) => avatars(world).get(personId) ?? {};

function change(world: World, account: Account, changes: OwnAvatar) {
  avatars(world).set(account.id, { ...avatarOf(world, account.id), ...changes });
  return ownView(world, account);
}

function ownView(world: World, account: Account) {
  const { photoBlockedUntil, removedByModerationAt } = avatarOf(world, account.id);
  // A missing avatars_photo setting counts as enabled; only an explicit false turns it off. The
  // end of a bar is still reported after it has passed, so the reader has to compare it with the
  // current time.
  return {
    avatar: avatarField(world, account.id),
    photo_enabled: remoteConfig(world).modules.avatars_photo !== false,
    photo_blocked_until: photoBlockedUntil ? isoTime(photoBlockedUntil) : null,
    removed_by_moderation_at: removedByModerationAt ? isoTime(removedByModerationAt) : null,
  };
}

/**
 * Consents are checked before the profile, so an account lacking both hears about the consents
 * first.
 */
function withProfile(call: Call): Account {
  const account = signedInWithConsents(call);
  if (!account.profile) throw new Refusal(409, 'profile_required');
  return account;
}

/**
 * The hash depends on the bytes alone. Two of the starting accounts share samplePhoto(200) and so
 * the same hash, which is why an address names the person as well.
 */
const photoOf = (bytes: Buffer, type: string) => ({
  bytes,
  type,
  sha256: createHash('sha256').update(bytes).digest('hex'),
});

export const avatarControls = {
  /** As when the moderators have taken a photo down after a report. */
  removePhoto(world: World, phone: string, blockedForDays = 30) {
    const account = accountOfPhone(world, phone);
    if (!account) throw new Error(`No account has the number ${phone}`);
    removePhoto(world, account.id, blockedForDays);
  },
};
