/*
 * Shows an account-only chapter once the book service holds it, and otherwise the sign-in,
 * verification, progress or error view that applies. The public stub supplies the title and the
 * category, and the category's slug is the key under which the service keeps the chapters. An
 * effect asks the service to open the category, and the outcome comes back through the snapshot,
 * from which chapterView derives what to render.
 */
import { useEffect } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { getAccountService } from '@/services';
import { pl } from '@/text/pl';
import { BookSignIn } from '../book/BookSignIn';
import { BookVerificationRequired } from '../book/BookVerificationRequired';
import { type ChapterView, chapterView } from '../book/bookState';
import { useBook, useBookAvailable } from '../book/useBook';
import type { ContentIndex } from '../materials/contentIndex';
import type { ContentCategory, ContentSet, ProtectedStub } from '../materials/contentSet';
import { NothingHere } from '../materials/NothingHere';
import { makePageStyles } from '../pageStyles';
import { ArticleBody } from './ArticleBody';

/** An account-only chapter, or what stands between the member and it. */
export function ProtectedArticle({ stub, index }: { stub: ProtectedStub; index: ContentIndex }) {
  const category = index.categoryById.get(stub.category_id);
  const hasBook = useBookAvailable();
  // An unknown category and an unavailable book get the same notice as an article that does not
  // exist. Chapter is a component of its own so that its hooks run only past this point.
  if (!category || !hasBook) return <NothingHere text={pl.content.articleMissing} />;
  return <Chapter stub={stub} category={category} set={index.set} />;
}

interface ChapterProps {
  stub: ProtectedStub;
  category: ContentCategory;
  set: ContentSet;
}

function Chapter({ stub, category, set }: ChapterProps) {
  const { slug } = category;
  // A category that does not mention verification does not ask for it.
  const requiresVerification = category.requires_verification ?? false;
  const { snapshot, identity, verification, service } = useBook();
  const accountId = identity.kind === 'known' ? identity.accountId : null;
  const held = snapshot.categories.get(slug);
  /** Undefined once the whole book has been forgotten, even if there was no copy before. */
  const hasCopy = held && held.copy !== null;

  // biome-ignore lint/correctness/useExhaustiveDependencies: a dropped copy is to be fetched again
  useEffect(() => {
    // Dropping the copy turns hasCopy from true to false, and forgetting the book turns it to
    // undefined, so either one runs the effect again. Errors are swallowed here because the view
    // is drawn from the snapshot, not from this promise.
    if (accountId) service.open(slug, set).catch(() => undefined);
  }, [service, slug, set, accountId, snapshot.accountId, hasCopy, verification]);

  if (identity.kind === 'signed-out') {
    return <BookSignIn title={stub.title} requiresVerification={requiresVerification} />;
  }
  const gate = { requiresVerification, verification };
  const view = chapterView(snapshot, identity, slug, stub.id, gate);
  // Forced, so that a tap on retry is not held back by the wait after an earlier failure.
  const fetchAgain = () => service.refresh(slug, { force: true });
  switch (view.kind) {
    case 'ready':
      return <ArticleBody article={view.article} source={view.source} isProtected />;
    case 'missing':
      return <NothingHere text={pl.content.articleMissing} />;
    case 'verification':
      return (
        <BookVerificationRequired
          title={stub.title}
          onRetry={async () => {
            // The account has to be refreshed first: the service sends no request for a category
            // it considers barred to the member, so fetching alone would change nothing.
            await getAccountService().refreshAccount();
            await fetchAgain();
          }}
        />
      );
    default:
      return <ChapterStatus title={stub.title} kind={view.kind} onRetry={fetchAgain} />;
  }
}

interface ChapterStatusProps {
  title: string;
  /**
   * The three kinds left out have views of their own in Chapter. The rest must each have a text
   * under pl.content.book, which is indexed by the kind.
   */
  kind: Exclude<ChapterView['kind'], 'ready' | 'missing' | 'verification'>;
  onRetry: () => Promise<void>;
}

function ChapterStatus({ title, kind, onRetry }: ChapterStatusProps) {
  const styles = useThemedStyles(makePageStyles);
  // While work is under way there is no retry button, and the message is announced as progress
  // instead of an error.
  const isUnderWay = kind === 'loading' || kind === 'updating';
  return (
    <ScreenMessage>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <LiveMessage kind={isUnderWay ? 'progress' : 'error'} text={pl.content.book[kind]} />
      {!isUnderWay && (
        <Button label={pl.content.book.retry} onPress={() => onRetry().catch(() => undefined)} />
      )}
    </ScreenMessage>
  );
}
