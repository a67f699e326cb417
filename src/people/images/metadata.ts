/*
 * Pictures leave the phone without anything that describes them: where and when they were taken,
 * on what, under what name. Whatever this can't read in full is refused, not sent.
 */

export type PictureType = 'image/jpeg' | 'image/png';

type Bytes = Uint8Array<ArrayBuffer>;

/** A piece of the file, from its first byte up to the one after its last. */
interface Piece {
  start: number;
  end: number;
  isPicture: boolean;
}

export function withoutMetadata(bytes: Bytes, type: PictureType): Bytes | null {
  const pieces = type === 'image/png' ? pngPieces(bytes) : jpegPieces(bytes);
  return (
    pieces && joined(pieces.filter(({ isPicture }) => isPicture).map((piece) => cut(bytes, piece)))
  );
}

const cut = (bytes: Bytes, { start, end }: Piece) => bytes.subarray(start, end);

function joined(parts: Bytes[]): Bytes {
  const whole = new Uint8Array(parts.reduce((length, part) => length + part.length, 0));
  let at = 0;
  for (const part of parts) {
    whole.set(part, at);
    at += part.length;
  }
  return whole;
}

const START_OF_IMAGE = 0xd8;
const END_OF_IMAGE = 0xd9;
const START_OF_SCAN = 0xda;
const COMMENT = 0xfe;

const isRestart = (marker: number) => marker >= 0xd0 && marker <= 0xd7;
/** The first application segment says how to read the pixels; the others tell about the photo. */
const isJpegMetadata = (marker: number) => (marker >= 0xe1 && marker <= 0xef) || marker === COMMENT;

/** Phones append further pictures behind the end of the first, with metadata of their own. */
function jpegPieces(bytes: Bytes): Piece[] | null {
  if (bytes[0] !== 0xff || bytes[1] !== START_OF_IMAGE) return null;
  const pieces: Piece[] = [{ start: 0, end: 2, isPicture: true }];
  let hasScan = false;
  for (let start = 2; start < bytes.length; ) {
    if (bytes[start] !== 0xff) return null;
    let at = start + 1;
    while (bytes[at] === 0xff) at += 1;
    const marker = bytes[at] ?? 0;
    if (marker === END_OF_IMAGE) {
      pieces.push({ start, end: at + 1, isPicture: true });
      return hasScan ? pieces : null;
    }
    // None of these has a length to go on by.
    if (marker <= 1 || marker === START_OF_IMAGE || isRestart(marker)) return null;
    const length = (bytes[at + 1] ?? 0) * 256 + (bytes[at + 2] ?? 0);
    let end = at + 1 + length;
    if (length < 2 || end > bytes.length) return null;
    if (marker === START_OF_SCAN) {
      hasScan = true;
      end = endOfScan(bytes, end);
    }
    pieces.push({ start, end, isPicture: !isJpegMetadata(marker) });
    start = end;
  }
  return null;
}

/** Inside a scan only a zero or a restart follows the byte that begins a marker. */
function endOfScan(bytes: Bytes, from: number): number {
  for (let at = bytes.indexOf(0xff, from); at >= 0; at = bytes.indexOf(0xff, at + 1)) {
    const next = bytes[at + 1] ?? 0;
    if (next !== 0 && next !== 0xff && !isRestart(next)) return at;
  }
  return bytes.length;
}

const PNG_SIGNATURE = [0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a];
/** Length, type and checksum. */
const CHUNK_FRAME = 12;
const CRITICAL = ['IHDR', 'PLTE', 'IDAT', 'IEND'];
const KEPT = [...CRITICAL, 'tRNS'];

function pngPieces(bytes: Bytes): Piece[] | null {
  if (!PNG_SIGNATURE.every((byte, index) => bytes[index] === byte)) return null;
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
  const pieces: Piece[] = [{ start: 0, end: PNG_SIGNATURE.length, isPicture: true }];
  for (let start = PNG_SIGNATURE.length; start + CHUNK_FRAME <= bytes.length; ) {
    const end = start + CHUNK_FRAME + view.getUint32(start);
    const type = String.fromCharCode(...bytes.subarray(start + 4, start + 8));
    const isOptional = /^[a-z][A-Za-z]{3}$/.test(type);
    const isFirst = start === PNG_SIGNATURE.length;
    if (end > bytes.length || !(isOptional || CRITICAL.includes(type))) return null;
    if (isFirst && type !== 'IHDR') return null;
    pieces.push({ start, end, isPicture: KEPT.includes(type) });
    if (type === 'IEND') return end === bytes.length ? pieces : null;
    start = end;
  }
  return null;
}
