/*
 * Chooses the sentences that the avatar screens show for failures, blocks and decisions of
 * moderators. Failures of a request and failures of picking have separate tables, since the same
 * reason can need different words. The functions about moderation take the time from outside and
 * give null when there is nothing to say.
 */
import { formatDate } from '@/frame/time/formatDate';
import type { PickFailure } from '@/people/images/pickImage';
import { pl } from '@/text/pl';
import type { OwnAvatar } from '../avatarApi';
import type { AvatarFailure } from '../avatarFailure';

const { errors, moderation } = pl.avatars;

/**
 * The type demands a text for each reason, so a new one won't compile without it. Only
 * "rate-limited" is left out, because its text depends on the wait.
 */
const texts: Record<Exclude<AvatarFailure['reason'], 'rate-limited'>, string> = {
  'signed-out': errors.signedOut,
  network: errors.network,
  consents: errors.consents,
  'profile-required': errors.profileRequired,
  invalid: errors.invalid,
  error: errors.generic,
  'invalid-image': errors.invalidImage,
  'too-large': errors.tooLargeUpload,
  'photo-blocked': errors.photoBlocked,
  'upload-in-progress': errors.uploadInProgress,
  'storage-full': errors.storageFull,
  busy: errors.busy,
};

/** About these the server may know more than the app. */
const EXPLAINED: readonly AvatarFailure['reason'][] = [
  'invalid-image',
  'photo-blocked',
  'too-large',
];

export function failureText({ reason, retryAfterSeconds, detail }: AvatarFailure): string {
  if (reason === 'rate-limited') return errors.rateLimited(retryAfterSeconds);
  // A blank detail counts as none. "too-large" with a detail of two spaces gives the app's own
  // text, and "network" gives it whatever the detail says.
  return (EXPLAINED.includes(reason) && detail.trim()) || texts[reason];
}

export const pickFailureTexts: Record<PickFailure, string> = {
  'too-large': errors.tooLarge,
  'too-small': errors.tooSmall,
  unavailable: errors.pickUnavailable,
  unreadable: errors.pickFailed,
};

/**
 * The end itself is no longer blocked: with 1000 as the end, 999 is blocked and 1000 isn't.
 */
export const isPhotoBlocked = ({ photoBlockedUntil }: OwnAvatar, now: number) =>
  photoBlockedUntil !== null && now < photoBlockedUntil;

/** From when on the member may add a photo again; null when they may now. */
export const blockedUntilText = (own: OwnAvatar, now: number) =>
  isPhotoBlocked(own, now) ? moderation.until(formatDate(own.photoBlockedUntil ?? now)) : null;

/** What the moderators decided about the member's photo; null when they decided nothing. */
export function moderationNotice(
  own: OwnAvatar,
  now: number,
  { offersPresets }: { offersPresets: boolean },
): string | null {
  // A block without a removal gives no notice here; PhotoSection tells of it.
  if (own.removedByModerationAt === null) return null;
  const hasPhoto = own.avatar?.kind === 'photo';
  // Parts that don't apply are false or null and are filtered out before joining. A member without
  // a photo, still blocked and offered presets, reads three sentences; one with a photo whose
  // block is over reads one.
  return [
    hasPhoto ? moderation.paused : moderation.decided,
    offersPresets && !hasPhoto && moderation.presets,
    blockedUntilText(own, now),
  ]
    .filter(Boolean)
    .join(' ');
}
