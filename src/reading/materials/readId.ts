/** The id that a route's parameter names; one that no record has where it names none. */
export function readId(parameter: string | string[] | undefined): number {
  return typeof parameter === 'string' && /^\d+$/.test(parameter) ? Number(parameter) : Number.NaN;
}
