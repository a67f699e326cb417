import { createHmacSha256, type HmacSha256 } from '@/frame/encoding/hmacSha256';
import { bytesOf } from '@/frame/encoding/sha256';
import { utf8Bytes } from '@/frame/encoding/utf8';

/** Rounds between two pauses, short enough for the screen to stay alive meanwhile. */
const KDF_CHUNK = 500;

const FIRST_BLOCK = [0, 0, 0, 1];

/**
 * PBKDF2-HMAC-SHA-256 with a key of 32 bytes. The rounds work on one array of words in place: the
 * phone's engine has no compiler, and every allocation would be felt thousands of times.
 */
export async function pbkdf2Sha256(
  code: string,
  salt: Uint8Array,
  iterations: number,
  yieldThread?: () => Promise<void>,
): Promise<Uint8Array<ArrayBuffer>> {
  if (!Number.isInteger(iterations) || iterations < 1) throw new Error('iterations');
  const hmac = createHmacSha256(utf8Bytes(code));
  const first = new DataView(hmac.mac(new Uint8Array([...salt, ...FIRST_BLOCK])).buffer);
  const round = new Uint32Array(8).map((_, i) => first.getUint32(i * 4));
  const key = round.slice();

  for (let done = 1; done < iterations; ) {
    const pauseAt = done - (done % KDF_CHUNK) + KDF_CHUNK;
    const end = Math.min(pauseAt, iterations);
    mixRounds(hmac, round, key, end - done);
    done = end;
    if (yieldThread && done === pauseAt) await yieldThread();
  }

  return bytesOf(key);
}

/** Apart from the function that pauses, whose loops the phone's engine runs more slowly. */
function mixRounds(hmac: HmacSha256, round: Uint32Array, key: Uint32Array, count: number) {
  for (let i = 0; i < count; i++) {
    hmac.macWords(round, round);
    for (let word = 0; word < 8; word++) {
      key[word] = (key[word] as number) ^ (round[word] as number);
    }
  }
}

/** Looks at every byte whatever it finds, so that the time taken tells nothing. */
export function equalBytes(a: Uint8Array, b: Uint8Array): boolean {
  let difference = a.length ^ b.length;
  for (let i = 0; i < Math.max(a.length, b.length); i++) {
    difference |= (a[i] ?? 0) ^ (b[i] ?? 0);
  }
  return difference === 0;
}
