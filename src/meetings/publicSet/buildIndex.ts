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
  const { entries, entriesBySlot } = byStart(found);

  const fellowships = new Set(set.groups.map(({ fellowship }) => fellowship).filter(Boolean));
  const vanished = set.notices.filter(({ slot_id }) => !slots.has(slot_id));
  return {
    set,
    groups,
    locations,
    slots,
    entries,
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

type Lists = Map<number, MeetingEntry[]>;

/** Puts the entries under what they have in common, each list in the given order. */
function gather(
  entries: readonly MeetingEntry[],
  by: (entry: MeetingEntry) => number,
  into: Lists,
) {
  for (const entry of entries) {
    const key = by(entry);
    const list = into.get(key);
    if (list) list.push(entry);
    else into.set(key, [entry]);
  }
  return into;
}

/**
 * By start, then by the occurrence's id; the dates of one slot that begin together keep the set's
 * order. Many meetings do, and to sort their starts is much less work for the phone than to sort
 * them all.
 */
function byStart(found: readonly MeetingEntry[]) {
  const together = gather(found, ({ startMs }) => startMs, new Map());
  const entries: MeetingEntry[] = [];
  const entriesBySlot: Lists = new Map();
  for (const start of [...together.keys()].sort((a, b) => a - b)) {
    const list = together.get(start) ?? [];
    gather(list, ({ slot }) => slot.id, entriesBySlot);
    if (list.length > 1) list.sort((a, b) => a.occurrence.id - b.occurrence.id);
    for (const entry of list) entries.push(entry);
  }
  return { entries, entriesBySlot };
}
