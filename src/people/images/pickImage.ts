/*
 * Takes a picture from the gallery to bytes ready for upload. The chosen picture is resized to its
 * profile, encoded, stripped of metadata and, if still heavy, encoded once more in a smaller form.
 * Expected failures come back as a reason, and exceptions on the way are turned into one too, so
 * callers handle a result instead of catching.
 */
import { gallery } from '@/device/gallery';
import type { ChosenPicture, Picture } from '@/device/gallery.contract';
import { bytesToBase64 } from '@/frame/encoding/base64';
import { type PictureType, withoutMetadata } from './metadata';
import {
  PICTURE_PROFILES,
  type PictureProfile,
  SOFT_UPLOAD_BYTES,
  sizeToSend,
  smallerPngSize,
} from './pictureSizes';

export interface PickedImage {
  kind: 'ok';
  bytes: Uint8Array<ArrayBuffer>;
  width: number;
  height: number;
  mimeType: PictureType;
  /** An address under which the app can show it. */
  previewUri: string;
}

/**
 * A picture counts as unreadable both when a step throws and when withoutMetadata refuses its
 * first encoding.
 */
export type PickFailure = 'unavailable' | 'too-small' | 'too-large' | 'unreadable';
type PickResult = PickedImage | { kind: 'cancelled' } | { kind: 'failed'; reason: PickFailure };

type Encoded = Pick<PickedImage, 'bytes' | 'width' | 'height'>;

/**
 * The hard limit, checked after the attempt to shrink; SOFT_UPLOAD_BYTES merely triggers that
 * attempt.
 */
const MAX_UPLOAD_BYTES = 4 * 1024 * 1024;
const QUALITY = 0.85;
const LOWER_QUALITY = 0.7;
/** Photos. Anything else may be drawn or have clear parts, which only a PNG keeps. */
const PHOTO_TYPE = /^image\/(p?jpe?g|hei[cf])$/;

const failed = (reason: PickFailure): PickResult => ({ kind: 'failed', reason });

/** Lets the member choose a picture, and makes it small and silent about its origin. */
export async function pickImage(profile: keyof typeof PICTURE_PROFILES): Promise<PickResult> {
  if (!gallery.isPresent()) return failed('unavailable');
  gallery.clear();
  try {
    // A rejected choice is caught here, apart from the outer catch, so that it is reported as
    // unavailable and not as unreadable.
    const chosen = await gallery.choose().catch(() => 'unavailable' as const);
    if (chosen === 'unavailable') return failed(chosen);
    // The await matters: without it a rejection would get past the catch, and finally would clear
    // the gallery while the picture was still being worked on.
    return chosen ? await prepared(chosen, PICTURE_PROFILES[profile]) : { kind: 'cancelled' };
  } catch {
    return failed('unreadable');
  } finally {
    gallery.clear();
  }
}

async function prepared(chosen: ChosenPicture, profile: PictureProfile): Promise<PickResult> {
  const original = await chosen.open();
  const target = sizeToSend(original, profile);
  if (!target) return failed('too-small');
  const picture = await original.resized(target.size, target.area);

  // A missing type becomes an empty text, which doesn't match, so the picture is sent as a PNG.
  const isPhoto = PHOTO_TYPE.test(chosen.mimeType?.trim().toLowerCase() ?? '');
  const mimeType = isPhoto ? 'image/jpeg' : 'image/png';
  const first = await encoded(picture, mimeType, QUALITY);
  if (!first) return failed('unreadable');
  const { bytes, width, height } = await shrunk(first, picture, mimeType, profile);
  if (bytes.length > MAX_UPLOAD_BYTES) return failed('too-large');
  // Made from the final bytes, so the preview shows exactly what would be sent.
  const previewUri = `data:${mimeType};base64,${bytesToBase64(bytes)}`;
  return { kind: 'ok', bytes, width, height, mimeType, previewUri };
}

async function encoded(
  picture: Picture,
  type: PictureType,
  quality: number,
): Promise<Encoded | null> {
  const bytes = withoutMetadata(await picture.encoded(type, quality), type);
  return bytes && { bytes, width: picture.width, height: picture.height };
}

/** One attempt; when nothing is won by it, the first encoding stays. */
async function shrunk(
  first: Encoded,
  picture: Picture,
  type: PictureType,
  profile: PictureProfile,
): Promise<Encoded> {
  if (first.bytes.length <= SOFT_UPLOAD_BYTES) return first;
  // A failed second attempt is no reason to fail: the first encoding is already usable, and the
  // hard limit is still to be checked.
  const second = await again(first, picture, type, profile).catch(() => null);
  return second && second.bytes.length < first.bytes.length ? second : first;
}

async function again(
  first: Encoded,
  picture: Picture,
  type: PictureType,
  profile: PictureProfile,
): Promise<Encoded | null> {
  // A JPEG keeps its size and gives up quality; a PNG gives up pixels instead. For example, an
  // avatar of 640 by 640 that takes 2 MiB is tried again at 429 by 429.
  if (type === 'image/jpeg') return encoded(picture, type, LOWER_QUALITY);
  const size = smallerPngSize(picture, first.bytes.length, profile);
  return size && encoded(await picture.resized(size), type, QUALITY);
}
