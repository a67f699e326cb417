/** An id in an address; null when it is anything but a number. */
export function idParameter(text: string | undefined): number | null {
  return text !== undefined && /^\d+$/.test(text) ? Number(text) : null;
}
