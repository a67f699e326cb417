/*
 * Builds a PNG in memory, with no image library. Each pixel gets its colour from its place and the
 * hue; the rows are then compressed and wrapped in the chunks that the format asks for, so one
 * number is enough to tell pictures apart.
 */
import { crc32, deflateSync } from 'node:zlib';

const SIDE = 160;
const HORIZON = 104;

/** Stands for a member's photo: a sun over the sea, at an hour of its own for each hue. */
export function samplePhoto(hue: number): Buffer {
  const rows = Array.from({ length: SIDE }, (_, y) => {
    const pixels = Array.from({ length: SIDE }, (_, x) => pixelAt(x, y, hue)).flat();
    // A PNG row begins with its filter byte, 0 for none, which makes 481 bytes for 160 pixels.
    return Buffer.from([0, ...pixels]);
  });
  const header = Buffer.alloc(13);
  header.writeUInt32BE(SIDE, 0);
  header.writeUInt32BE(SIDE, 4);
  // Eight bits for each of red, green and blue.
  header.set([8, 2, 0, 0, 0], 8);
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(Buffer.concat(rows))),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

function pixelAt(x: number, y: number, hue: number): number[] {
  // The centre is at 80, 92 and the radius is 30, so the circle reaches below the horizon at 104.
  // The sea is tested first and covers that part.
  const isSun = Math.hypot(x - SIDE / 2, y - HORIZON + 12) < 30;
  // Two rows in every nine are lighter, such as 108 and 109, which draws the waves.
  if (y >= HORIZON) return colorOf(hue + 170, 45, 30 + (y % 9 < 2 ? 12 : 0));
  return isSun ? colorOf(hue + 15, 95, 82) : colorOf(hue, 70, 45 + (30 * y) / HORIZON);
}

function colorOf(hue: number, saturation: number, lightness: number): number[] {
  const light = lightness / 100;
  const reach = (saturation / 100) * Math.min(light, 1 - light);
  return [0, 8, 4].map((offset) => {
    // The remainder wraps hues past the full circle: 370 gives the same colour as 10.
    const k = (offset + hue / 30) % 12;
    return Math.round(255 * (light - reach * Math.max(-1, Math.min(k - 3, 9 - k, 1))));
  });
}

function chunk(type: string, data: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type), data]);
  // The checksum covers the type and the data but not the length. Both numbers share this buffer,
  // which is cut in two around the body.
  const frame = Buffer.alloc(8);
  frame.writeUInt32BE(data.length, 0);
  frame.writeUInt32BE(crc32(body), 4);
  return Buffer.concat([frame.subarray(0, 4), body, frame.subarray(4)]);
}
