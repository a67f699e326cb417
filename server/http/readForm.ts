import * as v from 'valibot';
import { Refusal } from './Answer';
import { type Call, jsonIn } from './endpoints';

/** Refuses a form that a person filled in, with a message beside each wrong field. */
export function refuseFields(errors: Record<string, string[]>): never {
  throw new Refusal(400, 'invalid', { detail: 'Formularz ma błędy.', errors });
}

/** Like `read`, for forms whose fields show what the server says about them. */
export function readForm<Schema extends v.GenericSchema>(
  { body }: Pick<Call, 'body'>,
  schema: Schema,
): v.InferOutput<Schema> {
  const result = v.safeParse(schema, jsonIn(body), { message: 'Popraw to pole.' });
  if (result.success) return result.output;
  const errors: Record<string, string[]> = {};
  for (const issue of result.issues) {
    const field = v.getDotPath(issue) ?? 'form';
    errors[field] = [...(errors[field] ?? []), issue.message];
  }
  return refuseFields(errors);
}
