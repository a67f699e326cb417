/*
 * Links to the bookmarks screen and tells how many there are. When loading failed and there is no
 * list, the link stays with a wording of its own, so that a failure doesn't pass for having no
 * bookmarks.
 */
import { useRouter } from 'expo-router';
import { ListCard } from '@/frame/kit/ListCard';
import { pl } from '@/text/pl';
import { LinkRow } from '../materials/LinkRow';
import { useBookmarks } from './useBookmarks';

const texts = pl.content.bookmarks;

/** The way to the bookmarks, once there are any. */
export function BookmarksEntry() {
  const router = useRouter();
  const { bookmarks, error } = useBookmarks();
  const hasNoList = bookmarks === null && error;
  // A list still loading hides the entry just as an empty one does.
  if (!hasNoList && !bookmarks?.length) return null;
  return (
    <ListCard>
      <LinkRow
        title={hasNoList ? texts.entryLoadError : texts.entry(bookmarks?.length ?? 0)}
        accessibilityHint={hasNoList ? texts.entryLoadErrorHint : texts.entryHint}
        onPress={() => router.push('/materials/bookmarks')}
      />
    </ListCard>
  );
}
