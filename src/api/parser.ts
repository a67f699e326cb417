import * as v from 'valibot';
import { isDateTime } from './checks';

/**
 * Reads a value that came from outside; null when it breaks the schema anywhere. The schema is
 * built at the first use: building them all would hold up the start of the app.
 */
export function parserOf<Data>(
  makeSchema: () => v.GenericSchema<unknown, Data>,
): (value: unknown) => Data | null {
  let schema: v.GenericSchema<unknown, Data> | undefined;
  return (value) => {
    schema ??= makeSchema();
    const result = v.safeParse(schema, value);
    return result.success ? result.output : null;
  };
}

/** `v.number()` alone lets an infinite one through, which JSON can hold as "1e999". */
export const finiteNumber = () => v.pipe(v.number(), v.finite());

/** An ISO 8601 text on the wire, epoch milliseconds in the app. */
export const dateTime = () =>
  v.pipe(
    v.string(),
    v.regex(/^\d{4}-\d{2}-\d{2}T/),
    v.check((text) => !Number.isNaN(Date.parse(text))),
    v.transform((text) => Date.parse(text)),
  );

/** An ISO 8601 text with its zone, kept as it came. */
export const instant = () =>
  v.pipe(
    v.string(),
    v.check((text) => isDateTime(text)),
  );

/** Reads a stored JSON text; one that is missing or spoilt reads null. */
export function readJson<Data>(
  text: string | null,
  parse: (value: unknown) => Data | null,
): Data | null {
  if (text === null) return null;
  try {
    return parse(JSON.parse(text));
  } catch {
    return null;
  }
}
