/*
 * Builds tiny JPEG and PNG files out of named parts and checks which parts withoutMetadata keeps.
 * Tests either compare the result with the joined parts that should remain, or expect null for a
 * file whose structure can't be followed to its end. The parts imitate just the framing, as the
 * code under test never decodes pixels.
 */
import { expect, test } from 'vitest';
import { withoutMetadata } from './metadata';

const text = (value: string) => [...value].map((letter) => letter.charCodeAt(0));
/**
 * The length counts its own two bytes but not the marker, hence the 2. Its high byte is fixed at
 * 0, so a payload may have at most 253 bytes.
 */
const segment = (marker: number, ...payload: number[]) => [
  0xff,
  marker,
  0,
  payload.length + 2,
  ...payload,
];
/**
 * Here the length covers the data alone. The four nines stand where the checksum goes; pngPieces
 * steps over it without checking it.
 */
const chunk = (type: string, ...data: number[]) => [
  0,
  0,
  0,
  data.length,
  ...text(type),
  ...data,
  9,
  9,
  9,
  9,
];

const START = [0xff, 0xd8];
const END = [0xff, 0xd9];
const JFIF = segment(0xe0, 1);
const TABLE = segment(0xdb, 2);
// A stuffed zero and a restart belong to the pixels.
const SCAN = [...segment(0xda, 3), 1, 0xff, 0, 2, 0xff, 0xd3, 4];
const GPS = segment(0xe1, ...text('Exif GPS'));
const COLOURS = segment(0xe2, 7);
const COMMENT = segment(0xfe, ...text('home'));

const PNG = [0x89, ...text('PNG\r\n\u001a\n')];
const HEADER = chunk('IHDR', 1);
const PIXELS = chunk('IDAT', 2);
const CLEAR = chunk('tRNS', 3);
const PNG_END = chunk('IEND');

/**
 * Plain arrays compare easily with the flattened parts, and a refusal stays null.
 */
const strip = (type: 'image/jpeg' | 'image/png', parts: number[][]) => {
  const stripped = withoutMetadata(new Uint8Array(parts.flat()), type);
  return stripped && [...stripped];
};

test.each([
  ['before the pixels', [START, JFIF, GPS, COLOURS, TABLE, COMMENT, SCAN, END]],
  ['between two scans', [START, JFIF, TABLE, SCAN, GPS, COMMENT, END]],
  ['in a picture behind the picture', [START, JFIF, TABLE, SCAN, END, START, GPS, SCAN, END]],
])('a JPEG loses what describes it: %s', (_, parts) => {
  expect(strip('image/jpeg', parts)).toEqual([START, JFIF, TABLE, SCAN, END].flat());
});

test('a JPEG keeps the later scans and the fill before a marker', () => {
  // The two fill bytes become part of the piece that starts with them, so they survive with the
  // table. The second table also shows that a scan ends at a real marker.
  const parts = [START, [0xff, 0xff], TABLE, SCAN, TABLE, SCAN, END];
  expect(strip('image/jpeg', parts)).toEqual(parts.flat());
});

// Without an end marker the scan runs to the last byte and the loop finishes with null. The length
// 9, 9 means 2313 bytes, far more than there are; 0, 1 is less than the two bytes of the length
// itself.
test.each([
  ['nothing', []],
  ['another format', [PNG]],
  ['no pixels', [START, TABLE, END]],
  ['no end', [START, TABLE, SCAN]],
  ['a length beyond the end', [START, [0xff, 0xe1, 9, 9, 1], SCAN, END]],
  ['a length that can’t be', [START, [0xff, 0xe1, 0, 1], SCAN, END]],
  ['a restart outside of a scan', [START, [0xff, 0xd0], SCAN, END]],
  ['stray bytes', [START, [1], SCAN, END]],
])('a JPEG with %s is refused', (_, parts) => {
  expect(strip('image/jpeg', parts)).toBeNull();
});

test('a PNG keeps its pixels and what is clear in them, and nothing else', () => {
  const told = ['tEXt', 'iTXt', 'zTXt', 'eXIf', 'gAMA', 'tIME'].map((type) => chunk(type, 1, 2));
  expect(strip('image/png', [PNG, HEADER, ...told, CLEAR, PIXELS, PNG_END])).toEqual(
    [PNG, HEADER, CLEAR, PIXELS, PNG_END].flat(),
  );
});

// A capital first letter marks a chunk as critical, so an unknown one can't just be dropped.
// Unlike a JPEG, a PNG with bytes behind its end is refused, not cut short.
test.each([
  ['an unknown critical chunk', [PNG, HEADER, chunk('CgBI'), PIXELS, PNG_END]],
  ['something after its end', [PNG, HEADER, PIXELS, PNG_END, [0]]],
  ['another beginning', [PNG, PIXELS, HEADER, PNG_END]],
  ['no end', [PNG, HEADER, PIXELS]],
  ['a chunk beyond the end', [PNG, HEADER, [0, 0, 9, 0, ...text('IDAT'), 1, 2, 3, 4]]],
])('a PNG with %s is refused', (_, parts) => {
  expect(strip('image/png', parts)).toBeNull();
});
