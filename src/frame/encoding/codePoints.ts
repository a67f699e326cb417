export function codePointLength(text: string): number {
  return [...text].length;
}

export function clampCodePoints(text: string, most: number): string {
  const codePoints = [...text];
  return codePoints.length <= most ? text : codePoints.slice(0, most).join('');
}

/** For limits that count as `length` does: cuts without leaving half an emoji behind. */
export function clampUnits(text: string, most: number): string {
  const cut = text.slice(0, most);
  return cut.length < text.length ? cut.replace(/[\uD800-\uDBFF]$/, '') : text;
}
