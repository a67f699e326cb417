/** One screen-reader label from optional pieces. */
export function a11yJoin(...pieces: unknown[]): string {
  return pieces
    .map((piece) => (typeof piece === 'string' ? piece.trim() : ''))
    .filter((piece) => piece !== '')
    .join(', ');
}
