/*
 * Keeps the history of changes to groups and their slots, as part of the world's state. Entries
 * are only ever added at the end, which both the numbering and the newest-first pages rely on.
 * Callers describe a change with `beginnings` or `differences`, pass it to `logChange`, and read
 * it back page by page through `changesPage`.
 */
import { isoTime } from '../../account/accounts';
import { profileView } from '../../account/profile';
import type { Account } from '../../account/records';
import { DAY_MS } from '../../rateLimits';
import type { World } from '../../world';
import { worldState } from '../../worldState';

interface Change {
  id: number;
  groupId: number;
  action: string;
  /** By field: the old value and the new one, or a single value. */
  changes: Record<string, unknown[]>;
  slotId: number | null;
  at: number;
  /**
   * The name as it was at the time of the change, so a later rename leaves old entries alone.
   */
  actor: string;
}

const PER_PAGE = 20;

const changeLog = worldState(({ startedAt }): Change[] => [
  {
    id: 1,
    groupId: 11,
    action: 'status_change',
    changes: {
      status: ['active', 'suspended'],
      status_note: ['', 'Sala jest zajęta do końca wakacji.'],
    },
    slotId: null,
    at: startedAt - 120 * DAY_MS,
    actor: 'Ewa',
  },
  {
    id: 2,
    groupId: 11,
    action: 'status_change',
    changes: {
      status: ['suspended', 'active'],
      status_note: ['Sala jest zajęta do końca wakacji.', ''],
    },
    slotId: null,
    at: startedAt - 90 * DAY_MS,
    actor: 'Marek',
  },
]);

export function logChange(
  world: World,
  actor: Account,
  change: Pick<Change, 'groupId' | 'action'> & Partial<Pick<Change, 'changes' | 'slotId'>>,
) {
  const log = changeLog(world);
  // The number follows from the length: after the two starting entries comes 3. Removing entries
  // would make numbers repeat. The defaults stand before the spread so that the change can
  // override them, while the time and the actor come after it.
  log.push({
    id: log.length + 1,
    changes: {},
    slotId: null,
    ...change,
    at: world.now(),
    actor: profileView(actor).display_name,
  });
}

/** What a new record begins with. */
export const beginnings = (record: object): Record<string, unknown[]> =>
  Object.fromEntries(
    Object.entries(record)
      .filter(([, value]) => value)
      .map(([field, value]) => [field, [value]]),
  );

/** The fields whose values differ, each with both of them. */
export function differences(before: object, after: object): Record<string, unknown[]> {
  // Values are compared as JSON, so equal lists or objects count as unchanged. Only fields present
  // in `after` are looked at: a form with just a new name yields `{ name: [old, new] }`.
  const old = new Map(Object.entries(before));
  return Object.fromEntries(
    Object.entries(after)
      .filter(([field, value]) => JSON.stringify(value) !== JSON.stringify(old.get(field)))
      .map(([field, value]) => [field, [old.get(field) ?? null, value]]),
  );
}

export function changesPage(world: World, groupId: number, before: string | null) {
  // With entries 1 to 45 in one group, the first page shows 45 to 26 and gives 26 as
  // `next_before`; the next shows 25 to 6, and the last shows 5 to 1 and gives null.
  const older = changeLog(world)
    .filter((change) => change.groupId === groupId && (!before || change.id < Number(before)))
    .reverse();
  const shown = older.slice(0, PER_PAGE);
  return {
    results: shown.map(({ id, action, changes, slotId, at, actor }) => ({
      id,
      action,
      changes,
      slot_id: slotId,
      created_at: isoTime(at),
      actor,
    })),
    next_before: older.length > PER_PAGE ? (shown.at(-1)?.id ?? null) : null,
  };
}
