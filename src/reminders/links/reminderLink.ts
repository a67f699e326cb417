/*
 * Answers what the app needs to know about a reminder's link: whether its feature is on, which
 * route a tap opens, what to call it and whether two links are the same. A link is an article, a
 * reading or a screen, and the functions test the first two by `type` before they treat it as a
 * screen.
 */
import type { ModuleKey } from '@/frame/config/moduleKeys';
import type { LinkScreen, ReminderLink } from '@/reminders/records/reminderDef';
import type { Route } from '@/reminders/taps/route';
import { pl } from '@/text/pl';

const texts = pl.reminders.link;

/** Which features a link needs: one of them is enough. None for what is always there. */
const FEATURES: Record<LinkScreen | 'article' | 'reading', readonly ModuleKey[]> = {
  article: ['content'],
  reading: ['readings'],
  meetings: ['meetings'],
  readings: ['readings'],
  gratitude: ['gratitude'],
  calls: ['calls'],
  materials: ['content'],
  bookmarks: ['content', 'readings'],
  safety: [],
};

export function isLinkAvailable(link: ReminderLink, isOn: (key: ModuleKey) => boolean): boolean {
  // Screen links are looked up by their screen, articles and readings by their type.
  const features = FEATURES[link.type === 'screen' ? link.screen : link.type];
  // The length check is needed because `some` is false for an empty list, which would make
  // `safety` unavailable. `bookmarks` is available with just `readings` on.
  return features.length === 0 || features.some(isOn);
}

/** `ref` makes each tap a new request to a screen that may be open already. */
export function linkRoute(link: ReminderLink, ref: string): Route {
  if (link.type === 'article') return { path: `/materials/article/${link.articleId}` };
  if (link.type === 'reading') return { path: `/readings/${link.sourceSlug}/${link.mmdd}` };
  if (link.screen === 'meetings') return { path: '/meetings', params: { mine: '1', ref } };
  return { path: SCREEN_PATHS[link.screen] };
}

/**
 * Has no `meetings`, which `linkRoute` handles earlier because that route needs parameters.
 */
const SCREEN_PATHS = {
  readings: '/readings/today',
  gratitude: '/gratitude',
  calls: '/calls',
  materials: '/materials',
  bookmarks: '/materials/bookmarks',
  safety: '/safety',
};

/** Titles that only the features know; null while they don't. */
export interface LinkTitles {
  article: (articleId: number) => string | null;
  reading: (sourceSlug: string, mmdd: string) => string | null;
}

/**
 * Null can come from articles and readings alone; screens have fixed titles.
 */
export function linkTitle(link: ReminderLink, titles: LinkTitles): string | null {
  if (link.type === 'article') return titles.article(link.articleId);
  if (link.type === 'reading') return titles.reading(link.sourceSlug, link.mmdd);
  return texts.screens[link.screen];
}

export const linkLabel = (link: ReminderLink, titles: LinkTitles): string =>
  linkTitle(link, titles) ??
  (link.type === 'article' ? texts.articleUnavailable : texts.readingUnavailable);

/**
 * Compares by content, not by object; two missing links count as the same.
 */
export function sameLink(a: ReminderLink | undefined, b: ReminderLink | undefined): boolean {
  return linkKey(a) === linkKey(b);
}

/**
 * The type leads the key, so links of different types can't collide: article 12 gives
 * `article:12`.
 */
export function linkKey(link: ReminderLink | undefined): string {
  if (!link) return '';
  if (link.type === 'article') return `article:${link.articleId}`;
  if (link.type === 'reading') return `reading:${link.sourceSlug}:${link.mmdd}`;
  return `screen:${link.screen}`;
}
