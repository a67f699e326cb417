import type { MeetingEntry, MeetingsIndex, MeetingsPublicSet } from '../records';

export function buildIndex(set: MeetingsPublicSet): MeetingsIndex {
  const groups = byId(set.groups);
  const locations = byId(set.locations);
  const slots = byId(set.slots);

  const found: MeetingEntry[] = [];
  for (const occurrence of set.occurrences) {
    const slot = slots.get(occurrence.slot_id);
    const group = slot && groups.get(slot.group_id);
    if (!slot || !group) continue;
    const locationId = occurrence.location_id ?? slot.location_id;
    found.push({
      occurrence,
      slot,
      group,
      location: (locationId !== null && locations.get(locationId)) || null,
      startMs: Date.parse(occurrence.starts_at),
      endMs: Date.parse(occurrence.ends_at),
    });
  }
  const starts = byStart(found);
  const entriesBySlot = gathered(starts.flat(), ({ slot }) => slot.id);
  // Only among the dates of all slots does the occurrence's id decide; a slot's keep the set's order.
  for (const list of starts) {
    if (list.length > 1) list.sort((a, b) => a.occurrence.id - b.occurrence.id);
  }

  const fellowships = new Set(set.groups.map(({ fellowship }) => fellowship).filter(Boolean));
  const vanished = set.notices.filter(({ slot_id }) => !slots.has(slot_id));
  return {
    set,
    groups,
    locations,
    slots,
    entries: starts.flat(),
    entriesBySlot,
    windowToMs: Date.parse(set.window_to),
    fellowships: [...fellowships].sort(),
    notices: new Map(vanished.map((notice) => [notice.slot_id, notice])),
    confirmStaleDays: set.confirm_stale_days,
  };
}

function byId<Item extends { id: number }>(items: readonly Item[]): Map<number, Item> {
  const found = new Map<number, Item>();
  for (const item of items) found.set(item.id, item);
  return found;
}

/** The entries under what they have in common, each list in the given order. */
function gathered(entries: readonly MeetingEntry[], by: (entry: MeetingEntry) => number) {
  const lists = new Map<number, MeetingEntry[]>();
  for (const entry of entries) {
    const key = by(entry);
    const list = lists.get(key);
    if (list) list.push(entry);
    else lists.set(key, [entry]);
  }
  return lists;
}

/**
 * What begins together, the earliest first. Many meetings do, and to sort their starts is much less
 * work for the phone than to sort them all.
 */
function byStart(entries: readonly MeetingEntry[]): MeetingEntry[][] {
  const together = gathered(entries, ({ startMs }) => startMs);
  return [...together].sort(([a], [b]) => a - b).map(([, list]) => list);
}
