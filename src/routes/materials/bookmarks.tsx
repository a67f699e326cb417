/*
 * Mounts the bookmarks, addressed under `materials` but outside the tabs folder.
 */
import { BookmarksScreen } from '@/reading/bookmarks/BookmarksScreen';

export default function Route() {
  return <BookmarksScreen />;
}
