/*
 * Lists the bookmarked articles and readings together, each kind with a row of its own. The outer
 * component decides whether there is anything to show; the inner one combines the list, the state
 * of the materials and a single shared change. Loading errors, an empty list and missing materials
 * each have their own block, so an error can stand above a list that was loaded earlier. Clearing
 * the private data is offered in every state of the list.
 */
import { confirmClearPrivateData } from '@/clearing/clearPrivateData';
import { Text } from '@/device/text';
import { useModuleEnabled } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { EmptyState } from '@/frame/kit/EmptyState';
import { FormScreen } from '@/frame/kit/FormScreen';
import { ListCard } from '@/frame/kit/ListCard';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { MissingSetMessage } from '@/frame/storage/publicSet/MissingSetMessage';
import { pl } from '@/text/pl';
import { type ContentView, useContentView } from '../materials/useContentView';
import { makePageStyles } from '../pageStyles';
import { ArticleBookmarkRow } from './ArticleBookmarkRow';
import { bookmarkKey } from './bookmarks';
import { ReadingBookmarkRow } from './ReadingBookmarkRow';
import { useBookmarkChange } from './useBookmarkChange';
import { useBookmarks } from './useBookmarks';

const texts = pl.content.bookmarks;

export function BookmarksScreen() {
  usePrivateScreen();
  const view = useContentView();
  const hasReadings = useModuleEnabled('readings');
  // One of the two is enough, because the list holds both kinds. Rows of the kind that is off
  // explain themselves.
  return view.kind === 'disabled' && !hasReadings ? null : <BookmarksList view={view} />;
}

function BookmarksList({ view }: { view: ContentView }) {
  const styles = useThemedStyles(makePageStyles);
  const { bookmarks, error, clearing, refresh } = useBookmarks();
  const { isBusy, message, remove } = useBookmarkChange();
  // Article bookmarks hold an id but no title, so without the materials their rows can't be named.
  // The reason is given once above the list, and not at all when only readings are saved.
  const hasUntitled =
    (view.kind === 'loading' || view.kind === 'empty') &&
    bookmarks?.some(({ kind }) => kind === 'article');
  // The rows share one change, so removing one bookmark locks the removal of the others until it
  // is done, and the message outlives the row that was removed.
  const rowProps = { isLocked: clearing || isBusy, onRemove: remove };
  return (
    <FormScreen>
      <Text role="heading" style={styles.title}>
        {texts.title}
      </Text>
      <Text style={styles.text}>{texts.intro}</Text>
      {error && (
        <>
          <Text style={styles.text}>{texts.loadError}</Text>
          <Button label={texts.retry} onPress={refresh} />
        </>
      )}
      {bookmarks?.length === 0 && <EmptyState variant="bookmark" text={texts.empty} />}
      {hasUntitled && (
        <>
          <MissingSetMessage view={view} texts={pl.content} />
          <Text style={styles.note}>{texts.pendingNote}</Text>
        </>
      )}
      {bookmarks && bookmarks.length > 0 && (
        <ListCard>
          {bookmarks.map((bookmark) =>
            bookmark.kind === 'article' ? (
              <ArticleBookmarkRow
                key={bookmarkKey(bookmark)}
                bookmark={bookmark}
                view={view}
                {...rowProps}
              />
            ) : (
              <ReadingBookmarkRow key={bookmarkKey(bookmark)} bookmark={bookmark} {...rowProps} />
            ),
          )}
        </ListCard>
      )}
      <LiveMessage {...message} />
      <Button label={pl.reminders.clear.button} onPress={confirmClearPrivateData} />
    </FormScreen>
  );
}
