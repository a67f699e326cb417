/*
 * Draws the row of one bookmarked reading, found by the slug of its series. It is a link unless
 * the readings are off or the loaded series don't include the slug; then it becomes a lost row
 * that offers removal.
 */
import { useRouter } from 'expo-router';
import { parseMmdd } from '@/frame/time/mmdd';
import { pl } from '@/text/pl';
import { dayName } from '../daily/readingDays';
import { useReadingsData } from '../daily/useReadingsData';
import { LinkRow } from '../materials/LinkRow';
import type { BookmarkTarget } from './bookmarks';
import { LostBookmarkRow } from './QuietRow';

const texts = pl.content.bookmarks;

interface ReadingBookmarkRowProps {
  bookmark: Extract<BookmarkTarget, { kind: 'reading' }>;
  isLocked: boolean;
  onRemove: (target: BookmarkTarget) => void;
}

export function ReadingBookmarkRow({ bookmark, isLocked, onRemove }: ReadingBookmarkRowProps) {
  const router = useRouter();
  const { enabled, state } = useReadingsData();
  const { sourceSlug, mmdd } = bookmark;
  const series = state.sources?.find(({ slug }) => slug === sourceSlug);
  // Sources not loaded yet don't make a bookmark lost: the row is already a link, under the
  // general title of the readings until the series' name is known.
  if (!enabled || (state.sources && !series)) {
    return (
      <LostBookmarkRow
        title={texts.reading.unavailable}
        note={texts.reading.unavailableNote}
        removeLabel={texts.reading.removeUnavailableA11y}
        isLocked={isLocked}
        onRemove={() => onRemove(bookmark)}
      />
    );
  }
  const name = series?.name ?? pl.readings.title;
  return (
    <LinkRow
      title={name}
      note={dayLabel(mmdd)}
      accessibilityLabel={texts.reading.row(name, dayLabel(mmdd))}
      accessibilityHint={texts.reading.rowHint}
      onPress={() => router.push(`/readings/${sourceSlug}/${mmdd}`)}
    />
  );
}

function dayLabel(mmdd: string): string {
  const day = parseMmdd(mmdd);
  // A text that can't be parsed as a day is shown as it was stored.
  return day ? dayName(day) : mmdd;
}
