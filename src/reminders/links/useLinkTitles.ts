/*
 * Looks up link titles in the materials and daily readings that are loaded, and answers null until
 * they are there.
 */
import { parseMmdd } from '@/frame/time/mmdd';
import { useReadingsData } from '@/reading/daily/useReadingsData';
import { useContentView } from '@/reading/materials/useContentView';
import { pl } from '@/text/pl';
import type { LinkTitles } from './reminderLink';

export function useLinkTitles(): LinkTitles {
  const content = useContentView();
  const { sources } = useReadingsData().state;
  return {
    article: (id) => {
      if (content.kind !== 'ready') return null;
      const { articleById, protectedById } = content.index;
      // An article may be in either index; the first is tried before the protected one.
      return (articleById.get(id) ?? protectedById.get(id))?.title ?? null;
    },
    reading: (slug, mmdd) => {
      const series = sources?.find((source) => source.slug === slug);
      const date = parseMmdd(mmdd);
      if (!series || !date) return null;
      // Months count from 1 but the list from 0, so month 3 takes entry 2.
      const day = `${date.day} ${pl.today.months[date.month - 1]}`;
      return pl.reminders.link.readingLabel(series.name, day);
    },
  };
}
