/*
 * Finds the article that the route names in the loaded content and chooses its view: a public
 * article, an account-only chapter or a notice. The lookup runs inside WithContent, which supplies
 * the index, and each outcome is wrapped in ReaderAppearance.
 */
import { idParameter } from '@/frame/encoding/idParameter';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { pl } from '@/text/pl';
import type { ContentIndex } from '../materials/contentIndex';
import { NothingHere } from '../materials/NothingHere';
import { WithContent } from '../materials/WithContent';
import { ReaderAppearance } from '../reader/ReaderAppearance';
import { ArticleBody } from './ArticleBody';
import { ProtectedArticle } from './ProtectedArticle';

export function ArticleScreen() {
  const { articleId } = useRouteParameters();
  return (
    <WithContent>
      {(index) => (
        <ReaderAppearance>
          {articleOf(index, idParameter(articleId) ?? Number.NaN)}
        </ReaderAppearance>
      )}
    </WithContent>
  );
}

/**
 * Public articles come first. One whose source is not in the index is not shown as such: the
 * lookup goes on to the protected stubs and then to the notice. An id that could not be read
 * arrives as NaN.
 */
function articleOf(index: ContentIndex, id: number) {
  const article = index.articleById.get(id);
  const source = article && index.sourceById.get(article.source_id);
  if (source) return <ArticleBody article={article} source={source} />;
  const stub = index.protectedById.get(id);
  if (stub) return <ProtectedArticle stub={stub} index={index} />;
  return <NothingHere text={pl.content.articleMissing} />;
}
