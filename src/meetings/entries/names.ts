/** The text for a code, or the code itself where there is none. */
export function nameIn(names: Record<string, string>, code: string): string {
  return (Object.hasOwn(names, code) && names[code]) || code;
}
