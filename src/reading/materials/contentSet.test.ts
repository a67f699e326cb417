/*
 * Tests which content sets the parser accepts and how the index orders them. `library` builds a
 * small sound set with a source of each mode, an open category and an account-only one. The first
 * two tests take it as it is; the table then spoils one part at a time and expects null for the
 * whole set.
 */
import { expect, test } from 'vitest';
import { contentIndexOf } from './contentIndex';
import { parseContentSet } from './contentSet';

/**
 * The mode decides which of `summary` and `body` an article of this source must have.
 */
const source = (id: number, mode: string) => ({
  id,
  name: `Źródło ${id}`,
  link: 'https://example.org',
  rights_owner: 'Autorzy',
  mode,
  audio_allowed: true,
});

/**
 * The negative order makes higher ids come first, so a shelf left in order of arrival or sorted by
 * id would fail the test. The capital scheme in the link has to pass the address check too.
 */
const article = (id: number, category_id: number, source_id: number, texts = {}) => ({
  id,
  category_id,
  source_id,
  fellowship: null,
  slug: `tekst-${id}`,
  order: -id,
  title: `Tekst ${id}`,
  link: 'HTTPS://example.org/tekst',
  ...texts,
});

const openCategory = { id: 1, slug: 'otwarta', name: 'Otwarta', order: 2 };
/**
 * Has the higher id but the lower order, so it must come first among the sorted categories.
 */
const closedCategory = {
  id: 2,
  slug: 'ksiazka',
  name: 'Książka',
  order: 1,
  requires_account: true,
};
const full = { summary: 's', body: 'b' };

/**
 * A function, so that each call gives fresh objects and the expected value can't be changed
 * through the parsed one. Article 2 has an empty summary, which counts as present, and article 1
 * has an unknown field, which must survive parsing.
 */
const library = () => ({
  categories: [openCategory, closedCategory],
  sources: [source(1, 'full'), source(2, 'excerpt'), source(3, 'link_only')],
  articles: [
    { ...article(1, 1, 1, full), note: 'from a later server' },
    article(2, 1, 2, { summary: '' }),
    article(3, 1, 3),
  ],
  protected_articles: [article(4, 2, 1)],
});

test('a sound set is kept as it came, and read again from its own copy', () => {
  const set = parseContentSet(library());
  expect(set).toEqual(library());
  // A trip through JSON stands for storing the set and reading it back; the copy must pass the
  // same checks.
  expect(parseContentSet(JSON.parse(JSON.stringify(set)))).toEqual(library());
  // A set without the `protected_articles` key is accepted and gets an empty list. The null in the
  // table below is refused, since a default value replaces only undefined.
  const { protected_articles, ...older } = library();
  expect(parseContentSet(older)?.protected_articles).toEqual([]);
});

test('shelves and their texts stand in their order', () => {
  const set = parseContentSet(library());
  if (!set) throw new Error('The set was refused');
  const index = contentIndexOf(set);
  expect(index.categories.map(({ id }) => id)).toEqual([2, 1]);
  // Articles 1, 2 and 3 have the orders -1, -2 and -3, so ascending order gives 3, 2, 1.
  expect(index.articlesByCategory.get(1)?.map(({ id }) => id)).toEqual([3, 2, 1]);
  expect(index.protectedByCategory.get(1)).toBeUndefined();
  // The same object, not just an equal one: the second call must find the remembered index.
  expect(contentIndexOf(set)).toBe(index);
});

// Each change replaces a whole top-level list and leaves the others sound, so the refusal comes
// from the named fault. The chapter that takes an article's id shows that both lists share one
// range of ids.
test.each<[string, object]>([
  ['a full article without its summary', { articles: [article(1, 1, 1, { body: 'b' })] }],
  ['an excerpt with an empty body', { articles: [article(1, 1, 2, { summary: 's', body: null })] }],
  ['a bare link with a summary', { articles: [article(1, 1, 3, { summary: 's' })] }],
  ['a public text in an account-only category', { articles: [article(1, 2, 1, full)] }],
  ['a chapter whose text is public', { protected_articles: [article(4, 2, 1, full)] }],
  ['a chapter in a public category', { protected_articles: [article(4, 1, 1)] }],
  ['a chapter without a category', { protected_articles: [article(4, 9, 1)] }],
  ['no list of chapters at all', { protected_articles: null }],
  ['a chapter with the id of an article', { protected_articles: [article(1, 2, 1)] }],
  ['an unknown source', { articles: [article(1, 1, 9, full)] }],
  ['two categories of one id', { categories: [openCategory, openCategory, closedCategory] }],
  [
    'verification without an account',
    { categories: [{ ...openCategory, requires_verification: true }, closedCategory] },
  ],
  ['an address that is not secure', { sources: [{ ...source(1, 'full'), link: 'http://a.pl' }] }],
])('%s refuses the whole set', (_, change) => {
  expect(parseContentSet({ ...library(), ...change })).toBeNull();
});
