import { utf8Bytes } from './utf8';

/**
 * Eight 32-bit words. The phone's engine has no compiler at run time: everything below keeps to
 * plain loops over typed arrays, and `compress` allocates nothing.
 */
export type State = Uint32Array<ArrayBuffer>;

const ROUND_CONSTANTS = new Uint32Array([
  0x428a2f98, 0x71374491, 0xb5c0fbcf, 0xe9b5dba5, 0x3956c25b, 0x59f111f1, 0x923f82a4, 0xab1c5ed5,
  0xd807aa98, 0x12835b01, 0x243185be, 0x550c7dc3, 0x72be5d74, 0x80deb1fe, 0x9bdc06a7, 0xc19bf174,
  0xe49b69c1, 0xefbe4786, 0x0fc19dc6, 0x240ca1cc, 0x2de92c6f, 0x4a7484aa, 0x5cb0a9dc, 0x76f988da,
  0x983e5152, 0xa831c66d, 0xb00327c8, 0xbf597fc7, 0xc6e00bf3, 0xd5a79147, 0x06ca6351, 0x14292967,
  0x27b70a85, 0x2e1b2138, 0x4d2c6dfc, 0x53380d13, 0x650a7354, 0x766a0abb, 0x81c2c92e, 0x92722c85,
  0xa2bfe8a1, 0xa81a664b, 0xc24b8b70, 0xc76c51a3, 0xd192e819, 0xd6990624, 0xf40e3585, 0x106aa070,
  0x19a4c116, 0x1e376c08, 0x2748774c, 0x34b0bcb5, 0x391c0cb3, 0x4ed8aa4a, 0x5b9cca4f, 0x682e6ff3,
  0x748f82ee, 0x78a5636f, 0x84c87814, 0x8cc70208, 0x90befffa, 0xa4506ceb, 0xbef9a3f7, 0xc67178f2,
]);

export const initialState = (): State =>
  new Uint32Array([
    0x6a09e667, 0xbb67ae85, 0x3c6ef372, 0xa54ff53a, 0x510e527f, 0x9b05688c, 0x1f83d9ab, 0x5be0cd19,
  ]);

/** Room for a block's sixteen words and the 48 that `compress` derives from them. */
export const createSchedule = () => new Uint32Array(64);

export function sha256Hex(text: string): string {
  let digits = '';
  for (const byte of sha256Bytes(utf8Bytes(text))) digits += byte.toString(16).padStart(2, '0');
  return digits;
}

export function sha256Bytes(message: Uint8Array): Uint8Array<ArrayBuffer> {
  const state = initialState();
  absorbRest(state, createSchedule(), message, 0);
  return bytesOf(state);
}

/** Takes the end of a message into the state; `bytesBefore`, whole blocks, are in it already. */
export function absorbRest(
  state: State,
  schedule: Uint32Array,
  message: Uint8Array,
  bytesBefore: number,
) {
  const wholeBlocks = message.length - (message.length % 64);
  absorbBlocks(state, schedule, message.subarray(0, wholeBlocks));

  const rest = message.subarray(wholeBlocks);
  // The end of the message, a closing byte and the length in eight bytes share the last block, if they fit.
  const closing = new Uint8Array(rest.length + 9 <= 64 ? 64 : 128);
  closing.set(rest);
  closing[rest.length] = 0x80;
  const length = new DataView(closing.buffer, closing.length - 8);
  const byteLength = bytesBefore + message.length;
  length.setUint32(0, Math.floor(byteLength / 2 ** 29));
  length.setUint32(4, byteLength << 3);
  absorbBlocks(state, schedule, closing);
}

export function absorbBlocks(state: State, schedule: Uint32Array, blocks: Uint8Array) {
  const words = new DataView(blocks.buffer, blocks.byteOffset, blocks.length);
  for (let start = 0; start < blocks.length; start += 64) {
    for (let i = 0; i < 16; i++) schedule[i] = words.getUint32(start + i * 4);
    compress(state, schedule);
  }
}

export function bytesOf(state: State): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(32);
  const words = new DataView(bytes.buffer);
  state.forEach((word, i) => {
    words.setUint32(i * 4, word);
  });
  return bytes;
}

/** Mixes the block in the schedule's first sixteen words into the state. */
export function compress(state: State, schedule: Uint32Array) {
  for (let i = 16; i < 64; i++) {
    const x = schedule[i - 15] as number;
    const y = schedule[i - 2] as number;
    schedule[i] =
      (schedule[i - 16] as number) +
      (((x >>> 7) | (x << 25)) ^ ((x >>> 18) | (x << 14)) ^ (x >>> 3)) +
      (schedule[i - 7] as number) +
      (((y >>> 17) | (y << 15)) ^ ((y >>> 19) | (y << 13)) ^ (y >>> 10));
  }

  let a = state[0] as number;
  let b = state[1] as number;
  let c = state[2] as number;
  let d = state[3] as number;
  let e = state[4] as number;
  let f = state[5] as number;
  let g = state[6] as number;
  let h = state[7] as number;
  for (let i = 0; i < 64; i++) {
    const mixed =
      h +
      (((e >>> 6) | (e << 26)) ^ ((e >>> 11) | (e << 21)) ^ ((e >>> 25) | (e << 7))) +
      (g ^ (e & (f ^ g))) +
      (ROUND_CONSTANTS[i] as number) +
      (schedule[i] as number);
    const spread =
      (((a >>> 2) | (a << 30)) ^ ((a >>> 13) | (a << 19)) ^ ((a >>> 22) | (a << 10))) +
      ((a & b) | (c & (a | b)));
    h = g;
    g = f;
    f = e;
    e = (d + mixed) | 0;
    d = c;
    c = b;
    b = a;
    a = (mixed + spread) | 0;
  }
  state[0] = (state[0] as number) + a;
  state[1] = (state[1] as number) + b;
  state[2] = (state[2] as number) + c;
  state[3] = (state[3] as number) + d;
  state[4] = (state[4] as number) + e;
  state[5] = (state[5] as number) + f;
  state[6] = (state[6] as number) + g;
  state[7] = (state[7] as number) + h;
}
