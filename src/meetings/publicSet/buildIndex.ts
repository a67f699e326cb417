import type { MeetingEntry, MeetingsIndex, MeetingsPublicSet } from '../records';

export function buildIndex(set: MeetingsPublicSet): MeetingsIndex {
  const groups = byId(set.groups);
  const locations = byId(set.locations);
  const slots = byId(set.slots);

  const entries: MeetingEntry[] = [];
  const entriesBySlot = new Map<number, MeetingEntry[]>();
  for (const occurrence of set.occurrences) {
    const slot = slots.get(occurrence.slot_id);
    const group = slot && groups.get(slot.group_id);
    if (!slot || !group) continue;
    const locationId = occurrence.location_id ?? slot.location_id;
    const entry: MeetingEntry = {
      occurrence,
      slot,
      group,
      location: (locationId !== null && locations.get(locationId)) || null,
      startMs: Date.parse(occurrence.starts_at),
      endMs: Date.parse(occurrence.ends_at),
    };
    entries.push(entry);
    const ofSlot = entriesBySlot.get(slot.id);
    if (ofSlot) ofSlot.push(entry);
    else entriesBySlot.set(slot.id, [entry]);
  }
  entries.sort((a, b) => a.startMs - b.startMs || a.occurrence.id - b.occurrence.id);
  for (const ofSlot of entriesBySlot.values()) ofSlot.sort((a, b) => a.startMs - b.startMs);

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

const byId = <Item extends { id: number }>(items: readonly Item[]) =>
  new Map(items.map((item) => [item.id, item]));
