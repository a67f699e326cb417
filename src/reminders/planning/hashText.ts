const OFFSET = 2_166_136_261;
const PRIME = 16_777_619;

/**
 * 32-bit FNV-1a over a text's UTF-16 units, in eight hexadecimal digits. Scheduled notifications
 * bear these, so another hash would schedule all of them anew.
 */
export function hashText(text: string): string {
  let hash = OFFSET;
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), PRIME);
  }
  return (hash >>> 0).toString(16).padStart(8, '0');
}
