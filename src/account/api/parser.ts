import * as z from 'zod/mini';

/**
 * Reads a value that came from outside; null when it breaks the schema anywhere. The schema is
 * built at the first use: building them all would hold up the start of the app.
 */
export function parserOf<Data>(
  makeSchema: () => z.ZodMiniType<Data>,
): (value: unknown) => Data | null {
  let schema: z.ZodMiniType<Data> | undefined;
  return (value) => {
    schema ??= makeSchema();
    const result = schema.safeParse(value);
    return result.success ? result.data : null;
  };
}

/** An ISO 8601 text on the wire, epoch milliseconds in the app. */
export const dateTime = () =>
  z.pipe(
    z.string().check(
      z.regex(/^\d{4}-\d{2}-\d{2}T/),
      z.refine((text) => !Number.isNaN(Date.parse(text))),
    ),
    z.transform((text: string) => Date.parse(text)),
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
