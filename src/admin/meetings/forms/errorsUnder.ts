import type { FieldErrors } from '@/api/reply';

/** The errors of one part of a form, under the part's own names. */
export const errorsUnder = (prefix: string, errors: FieldErrors): FieldErrors =>
  Object.fromEntries(
    Object.entries(errors)
      .filter(([field]) => field.startsWith(prefix))
      .map(([field, messages]) => [field.slice(prefix.length), messages]),
  );
