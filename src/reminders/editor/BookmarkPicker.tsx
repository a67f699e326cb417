/*
 * Shows the member's bookmarks as radio rows and hands the picked one to the parent as a reminder
 * link. Bookmarks are turned into links first, then filtered with the parent's own test. The
 * choice itself stays with the parent, which passes it back as the value.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { RadioRow } from '@/frame/kit/RadioRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import type { BookmarkTarget } from '@/reading/bookmarks/bookmarks';
import { useBookmarks } from '@/reading/bookmarks/useBookmarks';
import { type LinkTitles, linkKey, linkLabel, sameLink } from '@/reminders/links/reminderLink';
import type { ReminderLink } from '@/reminders/records/reminderDef';
import { pl } from '@/text/pl';

const texts = pl.reminders.link;

interface BookmarkPickerProps {
  titles: LinkTitles;
  isUsable: (link: ReminderLink) => boolean;
  value: ReminderLink | undefined;
  onPick: (link: ReminderLink) => void;
}

export function BookmarkPicker({ titles, isUsable, value, onPick }: BookmarkPickerProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { bookmarks, error } = useBookmarks();
  // The error counts only while there are no bookmarks to show; a list that is there stays in view
  // in spite of it.
  if (!bookmarks) {
    const text = error ? texts.bookmarksFailed : texts.bookmarksLoading;
    return <Text style={styles.small}>{text}</Text>;
  }
  const links = bookmarks.map(linkTo).filter(isUsable);
  // Reached with no bookmarks at all and also when none of them passes the parent's test.
  if (links.length === 0) return <Text style={styles.small}>{texts.noBookmarks}</Text>;
  return (
    <View role="radiogroup" accessibilityLabel={texts.bookmarksTitle}>
      <Text style={styles.small}>{texts.bookmarksTitle}</Text>
      {links.map((link) => (
        <RadioRow
          key={linkKey(link)}
          label={linkLabel(link, titles)}
          selected={sameLink(link, value)}
          onPress={() => onPick(link)}
        />
      ))}
    </View>
  );
}

/**
 * Keeps just the fields that a link has. Every kind other than an article is taken for a reading,
 * which is found by its source and its day.
 */
const linkTo = (bookmark: BookmarkTarget): ReminderLink =>
  bookmark.kind === 'article'
    ? { type: 'article', articleId: bookmark.articleId }
    : { type: 'reading', sourceSlug: bookmark.sourceSlug, mmdd: bookmark.mmdd };
