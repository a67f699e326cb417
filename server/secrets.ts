import { createHash, randomBytes } from 'node:crypto';

/** Secrets are kept only as their hash. */
export const hashOf = (secret: string) => createHash('sha256').update(secret).digest('hex');

export const newToken = () => randomBytes(24).toString('base64url');
