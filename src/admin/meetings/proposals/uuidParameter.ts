const UUID = /^[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}$/i;

/** An id in an address; null when it can be none. */
export const uuidParameter = (value: unknown): string | null =>
  typeof value === 'string' && UUID.test(value) ? value : null;
