import { randomBytes } from '@/device/random';
import { toBase64Url } from './base64';

export function randomSecret(): string {
  return toBase64Url(randomBytes(32));
}

export function randomInstallId(): string {
  return toBase64Url(randomBytes(16));
}
