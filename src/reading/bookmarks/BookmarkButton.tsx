/*
 * Adds or removes one bookmark, and turns into a retry button when the list couldn't be loaded.
 * The label and the press both follow from the list that useBookmarks gives, and the message of a
 * change appears beneath the button.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { fontSizes, spacing } from '@/frame/kit/theme';
import { scaled, useReaderStyles } from '@/frame/markdown/readerScale';
import { pl } from '@/text/pl';
import { type BookmarkTarget, bookmarkKey } from './bookmarks';
import { useBookmarkChange } from './useBookmarkChange';
import { useBookmarks } from './useBookmarks';

const texts = pl.content.bookmarks;

export function BookmarkButton({ target }: { target: BookmarkTarget }) {
  const styles = useReaderStyles(makeStyles);
  const { bookmarks, error, clearing, refresh } = useBookmarks();
  const { isBusy, message, add, remove } = useBookmarkChange();

  const { add: addText, remove: removeText } = target.kind === 'article' ? texts : texts.reading;
  // Compared by key, since the saved object isn't the same one as the target. Without a list this
  // is false, which doesn't prove that the bookmark is missing.
  const isSaved = bookmarks?.some((other) => bookmarkKey(other) === bookmarkKey(target)) ?? false;
  // An error beside a list that is already there doesn't count: the button goes on adding and
  // removing.
  const hasNoList = bookmarks === null && error;
  const savedText = isSaved ? removeText : addText;
  const press = () => {
    // Must come first: isSaved is false without a list, so the press would add instead of loading.
    if (hasNoList) refresh();
    else if (isSaved) remove(target);
    else add(target);
  };
  return (
    <View style={styles.block}>
      <Button
        icon="zakladka"
        label={hasNoList ? texts.buttonLoadError : savedText}
        disabled={isBusy || clearing || (bookmarks === null && !error)}
        onPress={press}
      />
      <LiveMessage {...message} style={styles.message} />
    </View>
  );
}

const makeStyles = (_: unknown, scale: number) =>
  StyleSheet.create({
    block: { gap: scaled(spacing.sm, scale) },
    message: { fontSize: scaled(fontSizes.small, scale) },
  });
