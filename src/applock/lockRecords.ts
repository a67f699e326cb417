import * as v from 'valibot';
import { fromBase64Url } from '@/frame/encoding/base64';
import { TIMEOUT_OPTIONS } from './lockTimeout';

export const SALT_BYTES = 16;
const HASH_BYTES = 32;
const MIN_ITERATIONS = 1000;
const MAX_ITERATIONS = 100_000;

const bytesAsText = (count: number) =>
  v.pipe(
    v.string(),
    v.check((text) => fromBase64Url(text)?.length === count),
  );

const secretSchema = v.object({
  v: v.literal(1),
  alg: v.literal('pbkdf2-sha256'),
  iter: v.pipe(v.number(), v.integer(), v.minValue(MIN_ITERATIONS), v.maxValue(MAX_ITERATIONS)),
  salt: bytesAsText(SALT_BYTES),
  hash: bytesAsText(HASH_BYTES),
  timeout: v.picklist(TIMEOUT_OPTIONS),
  /** Biometrics may unlock; left out when they may not. */
  bio: v.optional(v.literal(true)),
});

const attemptsSchema = v.object({
  failures: v.pipe(v.number(), v.safeInteger(), v.minValue(0)),
  lastAt: v.pipe(v.number(), v.finite()),
});

/** The lock code as it is kept: never the code itself, only what a code is compared with. */
export type AppLockSecret = v.InferOutput<typeof secretSchema>;

/** The wrong codes since the last success, and when the last attempt was. */
export type AppLockAttempts = v.InferOutput<typeof attemptsSchema>;

export const parseSecret = (text: string) => parse(secretSchema, text);

export const parseAttempts = (text: string) => parse(attemptsSchema, text);

function parse<Schema extends v.GenericSchema>(
  schema: Schema,
  text: string,
): v.InferOutput<Schema> | null {
  try {
    return v.parse(schema, JSON.parse(text));
  } catch {
    return null;
  }
}
