import {
  absorbBlocks,
  absorbRest,
  bytesOf,
  compress,
  createSchedule,
  initialState,
  type State,
  sha256Bytes,
} from './sha256';

export interface HmacSha256 {
  mac(message: Uint8Array): Uint8Array<ArrayBuffer>;
  /**
   * The same for a message of exactly eight words, for those who need it thousands of times: it
   * allocates nothing. Input and output may be one array.
   */
  macWords(input: Uint32Array, output: Uint32Array): void;
}

/** Computations that may interleave need an instance each: they would share its buffers. */
export function createHmacSha256(key: Uint8Array): HmacSha256 {
  const keyBlock = new Uint8Array(64);
  keyBlock.set(key.length > 64 ? sha256Bytes(key) : key);
  const schedule = createSchedule();
  const inner = stateAfter(keyBlock, 0x36, schedule);
  const outer = stateAfter(keyBlock, 0x5c, schedule);
  const innerScratch = initialState();
  const outerScratch = initialState();

  return {
    mac(message) {
      innerScratch.set(inner);
      absorbRest(innerScratch, schedule, message, 64);
      outerScratch.set(outer);
      absorbRest(outerScratch, schedule, bytesOf(innerScratch), 64);
      return bytesOf(outerScratch);
    },
    macWords(input, output) {
      innerScratch.set(inner);
      compressEightWords(innerScratch, schedule, input);
      outerScratch.set(outer);
      compressEightWords(outerScratch, schedule, innerScratch);
      output.set(outerScratch);
    },
  };
}

function stateAfter(keyBlock: Uint8Array, pad: number, schedule: Uint32Array): State {
  const state = initialState();
  absorbBlocks(
    state,
    schedule,
    keyBlock.map((byte) => byte ^ pad),
  );
  return state;
}

/** The last block of a message of 64 + 32 bytes: its eight words, the closing bit, the length. */
function compressEightWords(state: State, schedule: Uint32Array, words: Uint32Array) {
  schedule.set(words);
  schedule[8] = 0x80000000;
  for (let i = 9; i < 15; i++) schedule[i] = 0;
  schedule[15] = (64 + 32) * 8;
  compress(state, schedule);
}
