/*
 * Draws the row of one bookmarked article according to the state of the materials. While they are
 * off or pending, the row is quiet and offers no removal. Once they are ready, linesOf looks the
 * id up among the public articles and then among the protected stubs; what it finds becomes a
 * link, and null becomes a row with a remove button.
 */
import { useRouter } from 'expo-router';
import { a11yJoin } from '@/frame/kit/a11yJoin';
import { pl } from '@/text/pl';
import { useBookAvailable } from '../book/useBook';
import { accessText } from '../materials/accessText';
import type { ContentIndex } from '../materials/contentIndex';
import { LinkRow } from '../materials/LinkRow';
import type { ContentView } from '../materials/useContentView';
import type { BookmarkTarget } from './bookmarks';
import { LostBookmarkRow, QuietRow } from './QuietRow';

const texts = pl.content.bookmarks;

interface ArticleBookmarkRowProps {
  bookmark: Extract<BookmarkTarget, { kind: 'article' }>;
  view: ContentView;
  isLocked: boolean;
  onRemove: (target: BookmarkTarget) => void;
}

export function ArticleBookmarkRow(props: ArticleBookmarkRowProps) {
  const { bookmark, view, isLocked, onRemove } = props;
  const router = useRouter();
  // Called before the early returns, since hooks must run in the same order on each render.
  const hasBook = useBookAvailable();
  if (view.kind === 'disabled') {
    return <QuietRow title={texts.disabledTitle} note={texts.disabledNote} />;
  }
  // Without a ready index a missing text proves nothing, so the bookmark isn't called lost yet.
  if (view.kind !== 'ready') return <QuietRow title={texts.pending} />;

  const lines = linesOf(bookmark.articleId, view.index, hasBook);
  if (!lines) {
    return (
      <LostBookmarkRow
        title={texts.unavailable}
        note={texts.unavailableNote}
        removeLabel={texts.removeUnavailableA11y}
        isLocked={isLocked}
        onRemove={() => onRemove(bookmark)}
      />
    );
  }
  return (
    <LinkRow
      {...lines}
      accessibilityHint={texts.rowHint}
      onPress={() => router.push(`/materials/article/${bookmark.articleId}`)}
    />
  );
}

/** Null when the materials hold no such text, or none for now. */
function linesOf(id: number, index: ContentIndex, hasBook: boolean) {
  const article = index.articleById.get(id);
  if (article) {
    // A missing source makes the article unavailable, while a missing category only leaves the
    // note empty.
    if (!index.sourceById.has(article.source_id)) return null;
    const category = index.categoryById.get(article.category_id)?.name ?? '';
    const accessibilityLabel = texts.rowA11y(article.title, category);
    return { title: article.title, note: category, accessibilityLabel };
  }
  // With the book off, a protected chapter's bookmark is shown as unavailable, but stays stored
  // until the member removes it.
  const stub = hasBook ? index.protectedById.get(id) : undefined;
  const category = stub && index.categoryById.get(stub.category_id);
  // Covers a missing stub as well, because category is then undefined too.
  if (!category) return null;
  const access = accessText(category);
  return {
    title: stub.title,
    note: `${category.name} - ${access}`,
    accessibilityLabel: a11yJoin(texts.rowA11y(stub.title, category.name), access),
  };
}
