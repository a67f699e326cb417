import type { ManagedAnnouncement } from '../records/managed';

let handed: { record: ManagedAnnouncement; accountId: string | null } | null = null;

/** Gives a list's record to the editor, which opens next and can't load one itself. */
export function handOff(record: ManagedAnnouncement, accountId: string | null) {
  handed = { record, accountId };
}

/** The record, if the same member handed over this very one. */
export const takeHandOff = (id: string, accountId: string | null): ManagedAnnouncement | null =>
  handed?.record.id === id && handed.accountId === accountId ? handed.record : null;
