import { isUuid } from '@/api/uuid';

/** An id in an address; null when it can be none. */
export const uuidParameter = (text = ''): string | null => (isUuid(text) ? text : null);
