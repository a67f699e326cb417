/*
 * Shows a single category from the route's `categoryId`: a heading and a list of its texts, each
 * of which opens its article. `WithContent` supplies the index once the set is ready.
 * `CategoryScreen` then decides whether the category may be seen, and `Category` picks the shelf
 * and draws the rows. For an account-only category `BookPrefetch` also asks the book service to
 * open the chapters in the background, without affecting what is drawn.
 */
import { Stack, useRouter } from 'expo-router';
import { useEffect } from 'react';
import { Text } from '@/device/text';
import { idParameter } from '@/frame/encoding/idParameter';
import { a11yJoin } from '@/frame/kit/a11yJoin';
import { FormScreen } from '@/frame/kit/FormScreen';
import { ListCard } from '@/frame/kit/ListCard';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { pl } from '@/text/pl';
import { useBook, useBookAvailable } from '../book/useBook';
import { makePageStyles } from '../pageStyles';
import { accessText } from './accessText';
import type { ContentIndex } from './contentIndex';
import type { ContentCategory, ContentSet } from './contentSet';
import { LinkRow } from './LinkRow';
import { NothingHere } from './NothingHere';
import { WithContent } from './WithContent';

export function CategoryScreen() {
  const { categoryId } = useRouteParameters();
  // Read here and not in the callback below: `WithContent` calls that callback only when the set
  // is ready, so a hook inside it would run on some renders and not on others.
  const hasBook = useBookAvailable();
  return (
    <WithContent>
      {(index) => {
        // NaN stands for an unusable parameter. A parsed set has only integer ids, so the lookup
        // then finds nothing and the message below appears.
        const category = index.categoryById.get(idParameter(categoryId) ?? Number.NaN);
        // An account-only category without the book gets the same answer as an unknown id, so a
        // direct link shows no more than the list does.
        if (!category || (category.requires_account && !hasBook)) {
          return <NothingHere text={pl.content.categoryMissing} />;
        }
        return <Category category={category} index={index} />;
      }}
    </WithContent>
  );
}

function Category({ category, index }: { category: ContentCategory; index: ContentIndex }) {
  const router = useRouter();
  const styles = useThemedStyles(makePageStyles);
  const { id, slug, name, requires_account } = category;
  // One shelf is enough: `parseContentSet` refuses a public article in an account-only category
  // and a chapter in a public one.
  const shelves = requires_account ? index.protectedByCategory : index.articlesByCategory;
  // The maps have no entry for a category without texts, so the empty list leads to the
  // `categoryEmpty` line.
  const entries = shelves.get(id) ?? [];
  return (
    <FormScreen>
      <Stack.Screen options={{ title: name }} />
      {requires_account && <BookPrefetch slug={slug} set={index.set} />}
      <Text role="heading" style={styles.title}>
        {name}
      </Text>
      {requires_account && <Text style={styles.note}>{accessText(category)}</Text>}
      {entries.length === 0 && <Text style={styles.text}>{pl.content.categoryEmpty}</Text>}
      {entries.length > 0 && (
        <ListCard>
          {entries.map((entry) => {
            const source = index.sourceById.get(entry.source_id)?.name;
            return (
              <LinkRow
                key={entry.id}
                title={entry.title}
                note={source}
                accessibilityLabel={a11yJoin(entry.title, source)}
                onPress={() => router.push(`/materials/article/${entry.id}`)}
              />
            );
          })}
        </ListCard>
      )}
    </FormScreen>
  );
}

/** Has the chapters on the phone before the first of them is opened, maybe without internet. */
function BookPrefetch({ slug, set }: { slug: string; set: ContentSet }) {
  const { identity, service } = useBook();
  const accountId = identity.kind === 'known' ? identity.accountId : null;
  useEffect(() => {
    // Without a known account nothing is opened. `accountId` is among the dependencies so that
    // signing in, or changing accounts, runs this again. A failure is dropped because the list
    // doesn't depend on the result.
    if (accountId) service.open(slug, set).catch(() => undefined);
  }, [service, slug, set, accountId]);
  return null;
}
