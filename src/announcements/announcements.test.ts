/*
 * Pins down how announcements are parsed, merged, chosen and previewed. The tests share a fixed
 * moment, NOW, and build their records with sample, so each one states just the fields that matter
 * to it and no result depends on the real clock.
 */
import { expect, test } from 'vitest';
import { sampleGroup, sampleIndex, sampleSlot } from '@/meetings/testing/sampleSet';
import { previewText } from './previewText';
import { type Announcement, parseAnnouncementsSet, parseFeed } from './records/announcement';
import { mergeAnnouncements, myMeetingsOf, relevantOnly, todayAnnouncements } from './selection';

const NOW = Date.parse('2026-07-01T08:00:00Z');
/**
 * Takes fractions and negative numbers as well: daysAgo(-9) lies nine days ahead of NOW, and
 * daysAgo(7.01) about a quarter of an hour beyond seven days.
 */
const daysAgo = (days: number) => new Date(NOW - days * 86_400_000).toISOString();
const idOf = (number: number) => `c0000000-0000-4000-8000-${String(number).padStart(12, '0')}`;

/**
 * A complete record that the parser accepts. The given fields are spread last, so they win over
 * the defaults.
 */
const sample = (number: number, given: Partial<Announcement> = {}): Announcement => ({
  id: idOf(number),
  scope: 'global',
  fellowship_code: null,
  region_code: null,
  region_name: null,
  group_id: null,
  group_name: null,
  category: 'info',
  title: `Nr ${number}`,
  body: '',
  pinned: false,
  starts_at: daysAgo(1),
  expires_at: daysAgo(-9),
  updated_at: daysAgo(1),
  reportable: true,
  ...given,
});
const titles = (items: readonly Announcement[]) => items.map(({ title }) => title);
const NO_MEETINGS = myMeetingsOf([], null);

test.each([
  ['who may see it', { visibility: null }],
  ['its author', { author: 'Ewa' }],
  ['an end that is its start', { expires_at: daysAgo(1) }],
  ['a time without a zone', { updated_at: '2026-07-01T08:00:00' }],
  ['a group without a name', { scope: 'group', group_id: 1 }],
  ['an empty title', { title: '' }],
])('one record with %s spoils the whole reply', (_, change) => {
  // The first record is good and the second is broken by the change, so a null reply shows that a
  // bad record isn't merely skipped. The first expectation proves that the sample itself parses.
  const results = [sample(1), { ...sample(2), ...change }];
  expect(parseFeed({ results: [sample(1)] })).toHaveLength(1);
  expect(parseFeed({ results })).toBeNull();
});

test('nothing of the public set can be reported', () => {
  // The sample says reportable: true, so the false below comes from the parser and not from the
  // input.
  const set = parseAnnouncementsSet({ generated_at: daysAgo(0), announcements: [sample(1)] });
  expect(set?.announcements[0]?.reportable).toBe(false);
});

test('the feed replaces what the public set says, and only current ones stay', () => {
  const published = [
    sample(1, { reportable: false }),
    sample(2, { starts_at: daysAgo(0) }),
    sample(3, { expires_at: daysAgo(0) }),
  ];
  const feed = [sample(1, { title: 'Nowszy' }), sample(4, { pinned: true, starts_at: daysAgo(5) })];
  // Nr 4 is the oldest but pinned, so it leads; the others go from newest to oldest. Nr 2 starts
  // exactly at NOW and counts, while Nr 3 ends exactly at NOW and doesn't. Nr 1 appears once, with
  // the feed's title.
  expect(titles(mergeAnnouncements(published, feed, NOW))).toEqual(['Nr 4', 'Nr 2', 'Nowszy']);
});

test('what concerns a member follows from the groups of their own meetings', () => {
  const index = sampleIndex({
    groups: [sampleGroup({ id: 1, region: 'pomorskie' })],
    slots: [sampleSlot({ id: 5, group_id: 1 })],
  });
  const pomorskie = { scope: 'region', region_code: 'pomorskie', region_name: 'x' } as const;
  const items = [
    sample(1, { scope: 'group', group_id: 1 }),
    sample(2, { scope: 'group', group_id: 2 }),
    sample(3, pomorskie),
    sample(4, { ...pomorskie, fellowship_code: 'AH' }),
    sample(5, { ...pomorskie, fellowship_code: 'AA' }),
    sample(6, { scope: 'fellowship', fellowship_code: 'AA' }),
  ];
  // Slot 5 leads to group 1 and so to its region; slot 99 isn't in the index and adds nothing.
  const mine = myMeetingsOf([{ slotId: 5 }, { slotId: 99 }], index);
  // Nr 2 is for another group and Nr 5 narrows the region to another fellowship, so both fall
  // away. Nr 6 is for a whole fellowship and stays even for a member with no meetings.
  expect(titles(relevantOnly(items, mine))).toEqual(['Nr 1', 'Nr 3', 'Nr 4', 'Nr 6']);
  expect(titles(relevantOnly(items, NO_MEETINGS))).toEqual(['Nr 6']);
});

test('today has the pinned ones of any age, and unpinned ones of the last week', () => {
  const items = [
    sample(1, { pinned: true, starts_at: daysAgo(60) }),
    sample(2, { starts_at: daysAgo(7) }),
    sample(3, { starts_at: daysAgo(7.01) }),
  ];
  // Exactly seven days still counts as the last week; 7.01 days doesn't, and pinning lifts the
  // limit altogether.
  expect(titles(todayAnnouncements(items, NO_MEETINGS, NOW))).toEqual(['Nr 1', 'Nr 2']);
});

test('a preview is one plain line that never ends in half an emoji', () => {
  expect(previewText('## Służba\n- **herbata**\n- sala')).toBe('Służba herbata sala');
  expect(previewText('24. grudnia bez mitingu')).toBe('24. grudnia bez mitingu');
  expect(previewText('a'.repeat(140))).toHaveLength(140);
  // The emoji takes two UTF-16 units, so the text has 138 + 2 + 1 = 141, one over the limit that
  // the line above just meets. Leaving one unit for the ellipsis would split the emoji, so it goes
  // as a whole.
  expect(previewText(`${'a'.repeat(138)}😀b`)).toBe(`${'a'.repeat(138)}…`);
});
