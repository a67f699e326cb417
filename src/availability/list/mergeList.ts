/*
 * Merges a fresh answer into the rows already shown: those who stay keep their order but take the
 * fresh record, the missing drop out, and newcomers go in behind their neighbour from the answer.
 */
import type { AvailablePerson } from '../records';

/** Brings a shown list up to date without moving anybody who stays. */
export function mergeList(
  shown: readonly AvailablePerson[],
  fresh: readonly AvailablePerson[],
): AvailablePerson[] {
  const byId = new Map(fresh.map((person) => [person.personId, person]));
  const merged = shown.flatMap(({ personId }) => byId.get(personId) ?? []);
  const staying = new Set(merged.map(({ personId }) => personId));
  fresh.forEach((person, place) => {
    if (staying.has(person.personId)) return;
    const before = fresh[place - 1];
    // The neighbour is already in `merged`, having stayed or just been put in, as long as no id
    // comes twice. ABC refreshed by BDA first gives AB, then D goes behind B: ABD.
    merged.splice(before ? merged.indexOf(before) + 1 : 0, 0, person);
  });
  return merged;
}
