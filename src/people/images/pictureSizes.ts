import type { Area } from '@/device/gallery.contract';

interface Size {
  width: number;
  height: number;
}

/** What a picture becomes before it leaves the phone. */
export interface PictureProfile {
  /** The longer side is at most this long. */
  maxSide: number;
  minSide: number;
  /** Set for a picture that is cut to a square of at most this side. */
  square?: number;
  /** Below this a PNG that takes up too much is not made smaller. */
  smallestPngSide: number;
}

export const PICTURE_PROFILES = {
  avatar: { maxSide: 1600, minSide: 64, square: 640, smallestPngSide: 320 },
  poster: { maxSide: 1600, minSide: 1, smallestPngSide: 1024 },
} satisfies Record<string, PictureProfile>;

/** Above this one attempt is made to send less. */
export const SOFT_UPLOAD_BYTES = 1024 * 1024;

const scaled = ({ width, height }: Size, scale: number): Size => ({
  width: Math.max(1, Math.round(width * scale)),
  height: Math.max(1, Math.round(height * scale)),
});

/** Null for a picture too small to be of use. */
export function sizeToSend(
  picture: Size,
  { maxSide, minSide, square }: PictureProfile,
): { size: Size; area?: Area } | null {
  const { width, height } = picture;
  const size = scaled(picture, Math.min(1, maxSide / Math.max(width, height)));
  const shorter = Math.min(size.width, size.height);
  if (shorter < minSide) return null;
  if (square === undefined) return { size };

  const side = Math.min(shorter, square);
  return { size: { width: side, height: side }, area: centralSquare(picture) };
}

function centralSquare({ width, height }: Size): Area {
  const side = Math.min(width, height);
  return {
    originX: Math.floor((width - side) / 2),
    originY: Math.floor((height - side) / 2),
    width: side,
    height: side,
  };
}

/** Aims a little below the limit, as if the bytes grew with the pixels. */
export function smallerPngSize(
  picture: Size,
  byteLength: number,
  { smallestPngSide }: PictureProfile,
): Size | null {
  const longer = Math.max(picture.width, picture.height);
  const aimed = Math.floor(longer * Math.sqrt((0.9 * SOFT_UPLOAD_BYTES) / byteLength));
  const side = Math.max(smallestPngSide, aimed);
  return side < longer ? scaled(picture, side / longer) : null;
}
