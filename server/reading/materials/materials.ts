/*
 * Serves the library to readers and lets controls change it while the server runs. The public set
 * carries every category and source, but whole articles just for categories that need no account;
 * the others are listed without summary and body. A signed-in reader then fetches one such
 * category by its slug. The endpoints and controls share what `libraryOf` returns, and the
 * controls change it in place.
 */
import type { ContentArticle, ContentCategory } from '../../../src/reading/materials/contentSet';
import { signedIn } from '../../account/sessions';
import { Refusal } from '../../http/Answer';
import { endpoints } from '../../http/endpoints';
import type { World } from '../../world';
import { worldState } from '../../worldState';
import { startingLibrary } from './library';

const libraryOf = worldState(startingLibrary);

const articlesOf = (world: World, category: ContentCategory) =>
  libraryOf(world).articles.filter(({ category_id }) => category_id === category.id);

/** The table of contents may be seen by everybody, the text may not. */
const withoutText = ({ summary, body, ...article }: ContentArticle) => article;

export const materialEndpoints = endpoints({
  'GET /api/content/public-set': ({ world }) => {
    const { categories, sources } = libraryOf(world);
    const open = categories.filter((category) => !category.requires_account);
    const accountOnly = categories.filter((category) => category.requires_account);
    return {
      categories,
      sources,
      articles: open.flatMap((category) => articlesOf(world, category)),
      protected_articles: accountOnly
        .flatMap((category) => articlesOf(world, category))
        .map(withoutText),
    };
  },

  'GET /api/content/protected/{slug}': (call) => {
    // Comes first, so the caller has to be signed in before a slug is looked up.
    const { account } = signedIn(call);
    const { categories, sources } = libraryOf(call.world);
    const category = categories.find(({ slug }) => slug === call.path.slug);
    // Whoever isn't verified learns no more than that there is nothing for them.
    const isOpenToThem =
      category?.requires_account && (!category.requires_verification || account.verifiedAt);
    // An unknown slug and a category that needs no account end in this same answer, as the latter
    // is already whole in the public set.
    if (!category || !isOpenToThem) throw new Refusal(404, 'not_found');
    const articles = articlesOf(call.world, category);
    // Several articles may share a source; the set keeps each id once, and sources without an
    // article here are left out.
    const used = new Set(articles.map(({ source_id }) => source_id));
    return { category, sources: sources.filter(({ id }) => used.has(id)), articles };
  },
});

export const materialControls = {
  renameArticle(world: World, slug: string, title: string) {
    // The slug and the link stay as they are, so the article is still found under its old address.
    articleOf(world, slug).title = title;
  },
  withdrawArticle(world: World, slug: string) {
    const { articles } = libraryOf(world);
    // `articleOf` throws for an unknown slug before anything is cut. Without that, `indexOf` would
    // give -1 and `splice` would remove the last article.
    articles.splice(articles.indexOf(articleOf(world, slug)), 1);
  },
};

function articleOf(world: World, slug: string): ContentArticle {
  const article = libraryOf(world).articles.find((other) => other.slug === slug);
  if (!article) throw new Error(`There is no article ${slug}`);
  return article;
}
