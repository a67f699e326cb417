/** Such as "9:05" for the milliseconds left; never below "0:00". */
export function remainingText(leftMs: number): string {
  const seconds = Math.max(0, Math.ceil(leftMs / 1000));
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}

/** Two groups are easier to dictate. */
export const groupCode = (code: string) =>
  code.length === 8 ? `${code.slice(0, 4)} ${code.slice(4)}` : code;

/** What a field for a code keeps of what is typed or pasted. */
export const typedCode = (text: string) =>
  text
    .replace(/[^0-9A-Za-z -]/g, '')
    .toUpperCase()
    .slice(0, 12);

export const isWholeCode = (typed: string) => typed.replace(/[ -]/g, '').length >= 8;
