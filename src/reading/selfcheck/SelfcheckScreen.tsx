/*
 * Turns the article id from the route into a running self-check, or into a notice that there is
 * none. The id is looked up in the loaded content, and the article with its source is parsed into
 * a questionnaire; `Selfcheck` appears only when all three are there. While the module is
 * unavailable nothing is rendered.
 */
import { useMemo } from 'react';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { idParameter } from '@/frame/encoding/idParameter';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { pl } from '@/text/pl';
import type { ContentIndex } from '../materials/contentIndex';
import { NothingHere } from '../materials/NothingHere';
import { WithContent } from '../materials/WithContent';
import { articleQuestionnaire } from './questionnaire';
import { Selfcheck } from './Selfcheck';

export function SelfcheckScreen() {
  const { articleId } = useRouteParameters();
  const isAvailable = useModuleAvailable('selfcheck');
  if (!isAvailable) return null;
  return (
    <WithContent>
      {(index) => <SelfcheckOf index={index} articleId={idParameter(articleId) ?? Number.NaN} />}
    </WithContent>
  );
}

function SelfcheckOf({ index, articleId }: { index: ContentIndex; articleId: number }) {
  const article = index.articleById.get(articleId);
  const source = article && index.sourceById.get(article.source_id);
  // Parsed again only when the article or its source is another object. The hook has to stand
  // before the early return, because React needs the same hooks in each render.
  const questionnaire = useMemo(() => articleQuestionnaire(article, source), [article, source]);
  if (!article || !source || !questionnaire) {
    return <NothingHere text={pl.selfcheck.unavailable} backLabel={pl.selfcheck.backToMaterials} />;
  }
  // Answers to other questions would count for nothing.
  const questions = questionnaire.questions.map(({ text }) => text).join('\n');
  // New content with the same question texts keeps the progress, while a changed or reordered
  // question mounts a fresh self-check.
  return (
    <Selfcheck key={questions} article={article} source={source} questionnaire={questionnaire} />
  );
}
