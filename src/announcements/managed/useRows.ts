import { useState } from 'react';
import type { ManagedAnnouncement } from '../records/managed';

/** What an action made of a row; null when it is gone. */
type Change = ManagedAnnouncement | null;

interface Rows {
  rowsOf: (loaded: readonly ManagedAnnouncement[]) => ManagedAnnouncement[];
  onChange: (id: string, change: Change) => void;
}

/** Keeps a list up with the actions of its rows until `source`, the loaded data, is a newer one. */
export function useRows(source: unknown): Rows {
  const [held, setHeld] = useState({ source, changes: new Map<string, Change>() });
  const changes = held.source === source ? held.changes : new Map<string, Change>();
  return {
    rowsOf: (loaded) =>
      loaded.flatMap((record) => {
        const change = changes.get(record.id);
        return change === undefined ? record : (change ?? []);
      }),
    onChange: (id, change) =>
      setHeld((before) => ({
        source,
        changes: new Map(before.source === source ? before.changes : []).set(id, change),
      })),
  };
}
