/*
 * Turns an error of the API into an AvatarFailure, whose reason picks the text that the member
 * reads. An upload first tries the reasons that only photos have and falls back to the general
 * ones. The wait and the server's explanation are carried over unchanged.
 */
import type { ApiError } from '@/api/call';

/** Why nothing came of a look at the own avatar, or of a change to it. */
export interface AvatarFailure {
  kind: 'failed';
  reason:
    | 'signed-out'
    | 'network'
    | 'rate-limited'
    | 'consents'
    | 'profile-required'
    | 'invalid'
    | 'error'
    // Only for photos:
    | 'invalid-image'
    | 'too-large'
    | 'photo-blocked'
    | 'upload-in-progress'
    | 'storage-full'
    | 'busy';
  retryAfterSeconds: number | null;
  /** The server's own explanation, when it gave one. */
  detail: string;
}

export const refusal = (error: ApiError) => failure(error, reasonOf(error));
export const uploadRefusal = (error: ApiError) =>
  failure(error, uploadReasonOf(error) ?? reasonOf(error));

const failure = (
  { retryAfterSeconds, detail = '' }: ApiError,
  reason: AvatarFailure['reason'],
): AvatarFailure => ({ kind: 'failed', reason, retryAfterSeconds, detail });

/**
 * The status 429 is looked at before the codes, so a rate limit wins whatever code comes with it.
 */
function reasonOf({ status, code }: ApiError): AvatarFailure['reason'] {
  if (status === 429) return 'rate-limited';
  if (code === 'consents_required') return 'consents';
  if (code === 'profile_required') return 'profile-required';
  return status === 400 ? 'invalid' : 'error';
}

function uploadReasonOf({ status, code }: ApiError): AvatarFailure['reason'] | null {
  // Asked before reasonOf, so a 400 means a bad image here and not merely "invalid".
  if (status === 400 || status === 415) return 'invalid-image';
  if (status === 413) return 'too-large';
  if (code === 'photo_blocked') return 'photo-blocked';
  if (code === 'upload_in_progress') return 'upload-in-progress';
  // Null hands the error on to reasonOf. A 503 stays here: with "storage_full" it is a full
  // storage, with another code or none it is "busy".
  if (status !== 503) return null;
  return code === 'storage_full' ? 'storage-full' : 'busy';
}
