/*
 * Offers a button to the bookmarks screen only while the content module is off, counting readings
 * alone. A failed load without a list still shows the button, worded as an error.
 */
import { useRouter } from 'expo-router';
import { useModuleEnabled } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { useBookmarks } from './useBookmarks';

const texts = pl.content.bookmarks;

/** The way to the bookmarked readings while the materials, which have their own, are off. */
export function ReadingsBookmarksEntry() {
  // A component of its own, so the bookmarks are loaded only when the button may be needed.
  return useModuleEnabled('content') ? null : <Entry />;
}

function Entry() {
  const router = useRouter();
  const { bookmarks, error } = useBookmarks();
  const hasNoList = bookmarks === null && error;
  // Three articles and two readings give 2.
  const count = bookmarks?.filter(({ kind }) => kind === 'reading').length ?? 0;
  if (!hasNoList && count === 0) return null;
  return (
    <Button
      label={hasNoList ? texts.entryLoadError : texts.entry(count)}
      onPress={() => router.push('/materials/bookmarks')}
    />
  );
}
