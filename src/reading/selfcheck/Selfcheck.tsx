/*
 * Leads from the introduction through the questions to the result. `useSelfcheck` holds the phase,
 * the index and the answers; the component picks the page for the phase and passes the hook's
 * callbacks down to it. Answers belong to questions by index alone, so the list must not change
 * while this is mounted, which `SelfcheckScreen` ensures with a key made of the question texts.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { pl } from '@/text/pl';
import type { ContentArticle, ContentSource } from '../materials/contentSet';
import { makePageStyles } from '../pageStyles';
import { QuestionPage } from './QuestionPage';
import type { Questionnaire } from './questionnaire';
import { ResultPage } from './ResultPage';
import { useSelfcheck } from './useSelfcheck';

interface SelfcheckProps {
  article: ContentArticle;
  source: ContentSource;
  questionnaire: Questionnaire;
}

export function Selfcheck({ article, source, questionnaire }: SelfcheckProps) {
  // Called before the first return, so it applies to the introduction, the questions and the
  // result alike.
  usePrivateScreen();
  const styles = useThemedStyles(makePageStyles);
  const { questions, intro, closing } = questionnaire;
  const selfcheck = useSelfcheck(questions.length);
  const { phase, index, answers } = selfcheck;
  const question = questions[index];

  // By its key each page is a new one, which begins at its top.
  if (phase === 'question' && question) {
    // The hook counts from 0 and the page from 1: index 0 of 20 questions is shown as 1 of 20,
    // without a way back.
    return (
      <QuestionPage
        key={index}
        question={question}
        position={index + 1}
        total={questions.length}
        answer={answers[index]}
        onAnswer={selfcheck.answer}
        onNext={selfcheck.next}
        onBack={index > 0 ? selfcheck.back : undefined}
      />
    );
  }
  if (phase === 'result') {
    // Only yes answers are counted, as a no and a gap are both falsy: true, false, true gives 2.
    // Crisis questions are looked up by the same index as their answers.
    return (
      <ResultPage
        yesCount={answers.filter(Boolean).length}
        total={questions.length}
        needsHelp={questions.some(({ isCrisis }, at) => isCrisis && answers[at])}
        closing={closing}
        source={source}
        link={article.link}
        onAgain={selfcheck.restart}
      />
    );
  }
  // Also the page after a restart, which drops all answers and returns to the start phase.
  return (
    <FormScreen key="start">
      <Text role="heading" style={styles.title}>
        {article.title}
      </Text>
      {intro !== '' && <Text style={styles.text}>{intro}</Text>}
      <Text style={styles.text}>{pl.selfcheck.privacy}</Text>
      <Button primary label={pl.selfcheck.begin} onPress={selfcheck.begin} />
    </FormScreen>
  );
}
