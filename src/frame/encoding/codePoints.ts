export function codePointLength(text: string): number {
  return [...text].length;
}

export function clampCodePoints(text: string, most: number): string {
  const codePoints = [...text];
  return codePoints.length <= most ? text : codePoints.slice(0, most).join('');
}
