import { createHash } from 'node:crypto';

/** The `ETag` of an answer with this body, quotes included. */
export function entityTag(body: string | Buffer): string {
  return `"${createHash('sha1').update(body).digest('base64url')}"`;
}
