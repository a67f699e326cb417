import Jimp from 'jimp-compact';
import { Refusal } from '../http/Answer';

export const MAX_UPLOAD_BYTES = 4 * 1024 * 1024;

export type UploadedType = 'image/jpeg' | 'image/png';

/** What its first bytes say a picture is; null for anything that is not taken. */
export function uploadedType(bytes: Buffer): UploadedType | null {
  if (bytes.subarray(0, 2).toString('hex') === 'ffd8') return 'image/jpeg';
  return bytes.subarray(1, 4).toString() === 'PNG' ? 'image/png' : null;
}

export const readPicture = (bytes: Buffer) =>
  Jimp.read(bytes).catch(() => {
    throw new Refusal(400, 'invalid_image', { detail: 'Nie udało się odczytać grafiki.' });
  });

/** For a picture that is too heavy to be sent to phones. */
export async function smallerJpeg(bytes: Buffer, side: number): Promise<Buffer> {
  const image = await readPicture(bytes);
  return image.scaleToFit(side, side).quality(75).getBufferAsync('image/jpeg');
}
