import { useAction } from '@/frame/kit/useAction';
import { getBookmarksService, getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import type { BookmarkFailure } from './BookmarksService';
import { type BookmarkTarget, MAX_BOOKMARKS } from './bookmarks';

const { errors } = pl.content.bookmarks;

const bookmarkErrorText = (reason: BookmarkFailure) =>
  reason === 'limit' ? errors.limit(MAX_BOOKMARKS) : errors[reason];

/** Changes the bookmarks at the press of a button, and says what kept it from doing so. */
export function useBookmarkChange() {
  const { isBusy, message, say, run } = useAction();
  const change = (operation: 'add' | 'remove') => (target: BookmarkTarget) =>
    run(async () => {
      const result = await getBookmarksService()[operation](target);
      if (result === 'ok') return;
      // An interrupted clear has to end before anything private can be saved.
      if (result === 'clearing' || result === 'stale') {
        await getRemindersEngine()
          .reconcile()
          .catch(() => undefined);
      }
      say(bookmarkErrorText(result));
    });
  return { isBusy, message, add: change('add'), remove: change('remove') };
}
