import { hashOf } from '../secrets';

const CODE = /^TV1([0-9A-HJKMNP-TV-Z]{10})([0-9A-HJKMNP-TV-Z]{26})[0-9A-HJKMNP-TV-Z]$/;

/** What the server keeps of a code, read from one that somebody typed; null when it isn't one. */
export function readRecoveryCode(typed: string) {
  const code = typed.toUpperCase().replace(/[\s-]/g, '').replaceAll('O', '0').replace(/[IL]/g, '1');
  const [, reference, secret] = CODE.exec(code) ?? [];
  return reference && secret ? { reference, secretHash: hashOf(`${reference}:${secret}`) } : null;
}
