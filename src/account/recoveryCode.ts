/*
 * Makes recovery codes and reads them back. Random bytes become symbols in generateRecoveryCode,
 * and buildRecoveryCode adds the check symbol, the grouping and the hash; parseRecoveryCode goes
 * the other way and answers null for a text that doesn't fit. Both ways rely on the same alphabet,
 * prefix, lengths and checksum, so changing one of these makes codes that members already hold
 * unreadable.
 */
import { sha256Hex } from '@/frame/encoding/sha256';

/** Crockford's Base32: no letter that reads as a digit. A symbol's value is its position. */
const ALPHABET = '0123456789ABCDEFGHJKMNPQRSTVWXYZ';
const PREFIX = 'TV1';
const REF_LENGTH = 10;
const SECRET_LENGTH = 26;
/**
 * 36 symbols of 5 bits take 180 bits; 23 bytes give 184, and the last four go unused.
 */
export const RANDOM_BYTES = 23;

const PARTS_LENGTH = REF_LENGTH + SECRET_LENGTH;
/**
 * A code as displayed has 50 characters, which leaves 30 for extra spaces and hyphens.
 */
const MAX_TYPED_LENGTH = 80;
const WELL_FORMED = new RegExp(`^${PREFIX}([${ALPHABET}]{${PARTS_LENGTH}})([${ALPHABET}])$`);

/** The member's only way back without phone and PIN. The server learns `ref` and `secretHash`. */
export interface RecoveryCode {
  display: string;
  ref: string;
  secret: string;
  secretHash: string;
}

export function generateRecoveryCode(randomBytes: Uint8Array): RecoveryCode {
  if (randomBytes.length < RANDOM_BYTES) {
    throw new Error('recovery-code: not enough random bytes');
  }
  // The padding keeps leading zeros: 11 must give 00001011, or all later bits would move.
  const bits = Array.from(randomBytes, (byte) => byte.toString(2).padStart(8, '0')).join('');
  const symbols = Array.from({ length: PARTS_LENGTH }, (_, index) =>
    ALPHABET.charAt(Number.parseInt(bits.slice(index * 5, index * 5 + 5), 2)),
  ).join('');
  return buildRecoveryCode(symbols.slice(0, REF_LENGTH), symbols.slice(REF_LENGTH));
}

export function buildRecoveryCode(ref: string, secret: string): RecoveryCode {
  const parts = ref + secret;
  // 36 symbols and the check symbol make nine groups of four and a last group of one.
  const groups = (parts + checksum(parts)).match(/.{1,4}/g) ?? [];
  return {
    display: [PREFIX, ...groups].join('-'),
    ref,
    secret,
    secretHash: secretHash(ref, secret),
  };
}

/**
 * One wrong symbol shifts the sum by less than 32, so the remainder, and with it the check symbol,
 * changes.
 */
function checksum(symbols: string): string {
  const sum = [...symbols].reduce((total, symbol) => total + ALPHABET.indexOf(symbol), 0);
  return ALPHABET.charAt(sum % ALPHABET.length);
}

const secretHash = (ref: string, secret: string) => sha256Hex(`${ref}:${secret}`);

/** Undoes what people do when they copy a code by hand. */
const normalizeRecoveryCode = (typed: string) =>
  typed.toUpperCase().replace(/[\s-]/g, '').replace(/O/g, '0').replace(/[IL]/g, '1');

export function parseRecoveryCode(typed: string): { ref: string; secret: string } | null {
  if (typed.length > MAX_TYPED_LENGTH) return null;
  // Without a match both names are undefined, and the next condition answers null.
  const [, parts, check] = WELL_FORMED.exec(normalizeRecoveryCode(typed)) ?? [];
  if (!parts || checksum(parts) !== check) return null;
  return { ref: parts.slice(0, REF_LENGTH), secret: parts.slice(REF_LENGTH) };
}

/**
 * The last three symbols of the secret and the check symbol.
 */
const lastFour = (code: RecoveryCode) => code.display.replaceAll('-', '').slice(-4);

export const confirmsLastFour = (code: RecoveryCode, typed: string) =>
  normalizeRecoveryCode(typed) === lastFour(code);
