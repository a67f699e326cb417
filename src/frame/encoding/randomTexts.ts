import { randomBytes } from '@/device/random';
import { toBase64Url } from './base64';

export function randomSecret(): string {
  return toBase64Url(randomBytes(32));
}

export function randomInstallId(): string {
  return toBase64Url(randomBytes(16));
}

/** The platform's own needs a secure address in browsers. */
export function randomUUID(): string {
  const bytes = randomBytes(16);
  // The two fields that tell a random identifier from the other kinds.
  bytes[6] = ((bytes[6] ?? 0) & 0x0f) | 0x40;
  bytes[8] = ((bytes[8] ?? 0) & 0x3f) | 0x80;
  const hex = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-');
}
