/*
 * Lists the categories that a reader can open now, below a heading and the entry to the bookmarks.
 * The content view decides the layout: a placeholder while the materials are disabled, the
 * categories when they are ready, and a message in their place otherwise. `Categories` filters the
 * index, and `linesOf` words each row by access and by number of texts.
 */
import { useRouter } from 'expo-router';
import { Text } from '@/device/text';
import { FormScreen } from '@/frame/kit/FormScreen';
import { ListCard } from '@/frame/kit/ListCard';
import { PlaceholderScreen } from '@/frame/kit/PlaceholderScreen';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { MissingSetMessage } from '@/frame/storage/publicSet/MissingSetMessage';
import { pl } from '@/text/pl';
import { useBookAvailable } from '../book/useBook';
import { BookmarksEntry } from '../bookmarks/BookmarksEntry';
import { makePageStyles } from '../pageStyles';
import { accessText } from './accessText';
import type { ContentIndex } from './contentIndex';
import type { ContentCategory } from './contentSet';
import { LinkRow } from './LinkRow';
import { useContentView } from './useContentView';

export function MaterialsScreen() {
  const styles = useThemedStyles(makePageStyles);
  const view = useContentView();
  // Returns only after both hooks have run, since their order must stay the same when the view
  // changes kind.
  if (view.kind === 'disabled') {
    return <PlaceholderScreen title={pl.tabs.materials} description={pl.placeholders.materials} />;
  }
  return (
    <FormScreen>
      <Text role="heading" style={styles.title}>
        {pl.tabs.materials}
      </Text>
      <Text style={styles.text}>{pl.placeholders.materials}</Text>
      <BookmarksEntry />
      {view.kind === 'ready' ? (
        <Categories index={view.index} />
      ) : (
        <MissingSetMessage view={view} texts={pl.content} />
      )}
    </FormScreen>
  );
}

function Categories({ index }: { index: ContentIndex }) {
  const router = useRouter();
  const styles = useThemedStyles(makePageStyles);
  const hasBook = useBookAvailable();
  // The two sorts are tested differently. A public category needs at least one article, and having
  // an entry in the map proves that. An account-only one needs just the book, so it stays visible
  // without chapters and `linesOf` marks it as coming soon.
  const visible = index.categories.filter(({ id, requires_account }) =>
    requires_account ? hasBook : index.articlesByCategory.has(id),
  );
  if (visible.length === 0) return <Text style={styles.text}>{pl.content.noCategories}</Text>;
  return (
    <ListCard>
      {visible.map((category) => (
        <LinkRow
          key={category.id}
          title={category.name}
          {...linesOf(category, index)}
          onPress={() => router.push(`/materials/category/${category.id}`)}
        />
      ))}
    </ListCard>
  );
}

/** The line below a category's name, and what a screen reader says of it. */
function linesOf(category: ContentCategory, index: ContentIndex) {
  // The result is spread into `LinkRow`, so its keys must be names of that component's props.
  const { id, name } = category;
  if (!category.requires_account) {
    const count = index.articlesByCategory.get(id)?.length ?? 0;
    return {
      note: pl.content.articleCount(count),
      accessibilityLabel: pl.content.categoryA11y(name, count),
    };
  }
  const { book } = pl.content;
  // Counts the stubs in the public set, so the number is known before any chapter has been opened.
  const count = index.protectedByCategory.get(id)?.length ?? 0;
  const verified = category.requires_verification;
  // With no chapters the note says "soon" and leaves out who may read them; only the spoken label
  // still tells a verified category from a plain account one.
  if (count === 0) {
    const label = verified ? book.categoryA11ySoonVerified : book.categoryA11ySoon;
    return { note: pl.content.soon, accessibilityLabel: label(name) };
  }
  // With 3 chapters and `requires_verification`, the note joins `chapterCount(3)` and the
  // `forVerified` text, and the label is `categoryA11yVerified(name, 3)`.
  const label = verified ? book.categoryA11yVerified : book.categoryA11y;
  return {
    note: `${book.chapterCount(count)} - ${accessText(category)}`,
    accessibilityLabel: label(name, count),
  };
}
