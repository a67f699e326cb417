import type { FieldErrors } from '@/api/reply';

/** The errors of one part of a form under the part's own names, and all others as they are. */
export function splitErrors(errors: FieldErrors, prefix: string) {
  const own: FieldErrors = {};
  const rest: FieldErrors = {};
  for (const [field, messages] of Object.entries(errors)) {
    if (field.startsWith(prefix)) own[field.slice(prefix.length)] = messages;
    else rest[field] = messages;
  }
  return { own, rest };
}
