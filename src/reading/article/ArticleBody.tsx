/*
 * Lays out the reading page of one article, public or account-only: title, reader tools,
 * self-check button, text and source footer. The mode of the source decides how much of the text
 * appears, what the speech is built from and whether the footer's link is the primary button. The
 * parent computes the speech once and passes it down, while the self-check entry decides for
 * itself whether it has anything to show.
 */
import { useRouter } from 'expo-router';
import { useMemo } from 'react';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { MarkdownView } from '@/frame/markdown/MarkdownView';
import { useReaderStyles } from '@/frame/markdown/readerScale';
import { pl } from '@/text/pl';
import { ListenBar } from '../listen/ListenBar';
import type { ContentArticle, ContentSource } from '../materials/contentSet';
import { ReaderTools } from '../reader/ReaderTools';
import { makeReaderTextStyles } from '../reader/textStyles';
import { articleQuestionnaire } from '../selfcheck/questionnaire';
import { articleSpeech } from '../speech/speechText';
import { SourceFooter } from './SourceFooter';

interface ArticleBodyProps {
  article: ContentArticle;
  source: ContentSource;
  /** An account-only chapter. */
  isProtected?: boolean;
}

export function ArticleBody({ article, source, isProtected = false }: ArticleBodyProps) {
  const styles = useReaderStyles(makeReaderTextStyles);
  const { mode } = source;
  // May come out empty, and then the tools hold no listen bar. The memo keeps the same speech
  // object across renders until the article, mode or protection changes.
  const speech = useMemo(
    () => articleSpeech(article, mode, { protected: isProtected }),
    [article, mode, isProtected],
  );
  return (
    <FormScreen contentStyle={styles.content}>
      <Text role="heading" style={styles.title}>
        {article.title}
      </Text>
      <ReaderTools target={{ kind: 'article', articleId: article.id }}>
        {speech && <ListenBar speech={speech} />}
      </ReaderTools>
      {!isProtected && <SelfcheckEntry article={article} source={source} />}
      <ArticleText article={article} mode={mode} />
      <SourceFooter source={source} link={article.link} primary={mode !== 'full'} />
    </FormScreen>
  );
}

function SelfcheckEntry({ article, source }: ArticleBodyProps) {
  const router = useRouter();
  const isAvailable = useModuleAvailable('selfcheck');
  // The questionnaire is built here just to learn whether there is one. The hook has to stand
  // above the early return, because hooks must run in the same order on every render.
  const hasQuestions = useMemo(
    () => articleQuestionnaire(article, source) !== null,
    [article, source],
  );
  if (!isAvailable || !hasQuestions) return null;
  return (
    <Button
      primary
      label={pl.selfcheck.open}
      onPress={() => router.push(`/materials/selfcheck/${article.id}`)}
    />
  );
}

function ArticleText({ article, mode }: { article: ContentArticle; mode: ContentSource['mode'] }) {
  const styles = useReaderStyles(makeReaderTextStyles);
  // An excerpt without a summary still gets its note, so the reader learns that the text is
  // incomplete.
  switch (mode) {
    case 'full':
      // A missing body is rendered as empty Markdown.
      return <MarkdownView source={article.body ?? ''} />;
    case 'excerpt':
      return (
        <>
          {article.summary && <Text style={styles.text}>{article.summary}</Text>}
          <Text style={styles.note}>{pl.content.excerptNote}</Text>
        </>
      );
    case 'link_only':
      return <Text style={styles.note}>{pl.content.linkOnlyNote}</Text>;
  }
}
