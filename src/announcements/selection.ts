import type { MeetingsIndex } from '@/meetings/records';
import type { Announcement } from './records/announcement';

const TODAY_LIMIT = 3;
const TODAY_RECENT_MS = 7 * 86_400_000;

/** What the member's own meetings say about what concerns them. */
export interface MyMeetings {
  groups: ReadonlySet<number>;
  regions: ReadonlySet<string>;
  /** A region's and a fellowship's code, joined by "|". */
  regionFellowships: ReadonlySet<string>;
}

const isActive = ({ starts_at, expires_at }: Announcement, now: number) =>
  Date.parse(starts_at) <= now && now < Date.parse(expires_at);

/** Pinned ones first, then the latest; ids only keep the order steady. */
function inReadingOrder(a: Announcement, b: Announcement): number {
  if (a.pinned !== b.pinned) return a.pinned ? -1 : 1;
  const later = Date.parse(b.starts_at) - Date.parse(a.starts_at);
  return later || (a.id < b.id ? -1 : 1);
}

/** Each current announcement once; the member's own feed knows best what it says. */
export function mergeAnnouncements(
  published: readonly Announcement[],
  feed: readonly Announcement[],
  now: number,
): Announcement[] {
  const byId = new Map([...published, ...feed].map((record) => [record.id, record]));
  return [...byId.values()].filter((record) => isActive(record, now)).sort(inReadingOrder);
}

export function myMeetingsOf(
  favorites: readonly { slotId: number }[],
  index: MeetingsIndex | null,
): MyMeetings {
  const groups = favorites.flatMap(({ slotId }) => {
    const slot = index?.slots.get(slotId);
    return (slot && index?.groups.get(slot.group_id)) ?? [];
  });
  const inRegions = groups.flatMap(({ region, fellowship }) =>
    region ? [{ region, fellowship }] : [],
  );
  return {
    groups: new Set(groups.map(({ id }) => id)),
    regions: new Set(inRegions.map(({ region }) => region)),
    regionFellowships: new Set(
      inRegions.map(({ region, fellowship }) => `${region}|${fellowship}`),
    ),
  };
}

function isRelevant(announcement: Announcement, mine: MyMeetings): boolean {
  const { scope, group_id, region_code, fellowship_code } = announcement;
  if (scope === 'group') return group_id !== null && mine.groups.has(group_id);
  if (scope !== 'region') return true;
  if (region_code === null || !mine.regions.has(region_code)) return false;
  return (
    fellowship_code === null || mine.regionFellowships.has(`${region_code}|${fellowship_code}`)
  );
}

export const relevantOnly = (items: readonly Announcement[], mine: MyMeetings) =>
  items.filter((item) => isRelevant(item, mine));

/** The few for the Today tab, out of a list in reading order. */
export function todayAnnouncements(
  items: readonly Announcement[],
  mine: MyMeetings,
  now: number,
): Announcement[] {
  return relevantOnly(items, mine)
    .filter(({ pinned, starts_at }) => pinned || Date.parse(starts_at) >= now - TODAY_RECENT_MS)
    .slice(0, TODAY_LIMIT);
}

export const ofGroup = (items: readonly Announcement[], groupId: number) =>
  items.filter(({ scope, group_id }) => scope === 'group' && group_id === groupId);
