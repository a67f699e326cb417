/*
 * Prints how much longer 10,000 chained HMACs take than 20,000 bare compressions.
 */
import { createHmacSha256 } from '../../src/frame/encoding/hmacSha256';
import { initialState } from '../../src/frame/encoding/sha256';
import { COMPRESSIONS, timesBareLoop } from './timesBareLoop';

declare const print: (value: number) => void;

print(
  timesBareLoop(() => {
    const hmac = createHmacSha256(new Uint8Array(4));
    const words = initialState();
    // Halved: each HMAC compresses twice, for its inner and outer hash.
    for (let i = 0; i < COMPRESSIONS / 2; i++) hmac.macWords(words, words);
  }),
);
