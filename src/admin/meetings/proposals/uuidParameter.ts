import { isUuid } from '@/api/uuid';

/** An id in an address; null when it can be none. */
export const uuidParameter = (value: unknown): string | null =>
  typeof value === 'string' && isUuid(value) ? value : null;
