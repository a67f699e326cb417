/*
 * Shows one question with its yes and no buttons and reports each tap to the caller, which holds
 * the answers and the position. A yes to a crisis question is reported with `stay`, so the page
 * remains, shows the help block and offers a button to go on. Other answers ask for no such stop.
 */
import { useEffect, useRef } from 'react';
import { screenReader } from '@/device/screenReader';
import { Text } from '@/device/text';
import type { TextRef } from '@/device/text.contract';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { makePageStyles } from '../pageStyles';
import { CrisisBlock } from './CrisisBlock';
import type { Questionnaire } from './questionnaire';

const texts = pl.selfcheck;

interface QuestionPageProps {
  question: Questionnaire['questions'][number];
  /** From 1. */
  position: number;
  total: number;
  /**
   * Undefined until the question is answered, and then neither button is selected; after a step
   * back it holds the earlier choice.
   */
  answer: boolean | undefined;
  /**
   * `stay` asks the caller to record the answer without moving to the next page.
   */
  onAnswer: (yes: boolean, options: { stay: boolean }) => void;
  onNext: () => void;
  /**
   * Left out on the first question, which then has no back button.
   */
  onBack?: () => void;
}

export function QuestionPage(props: QuestionPageProps) {
  const { question, position, total, answer, onAnswer, onNext, onBack } = props;
  const styles = useThemedStyles(makePageStyles);
  const heading = useRef<TextRef>(null);
  const spoken = texts.questionA11y(position, total, question.text);
  // Depends on the spoken text, which includes the position, so the screen reader is moved to the
  // heading again whenever either changes, but not when only the answer does.
  useEffect(() => screenReader.moveTo(heading.current, spoken), [spoken]);

  // An unanswered crisis question shows no help yet; only a recorded yes does.
  const needsHelp = question.isCrisis && answer === true;
  return (
    <FormScreen>
      <Text style={styles.note}>{texts.progress(position, total)}</Text>
      <Text ref={heading} role="heading" accessibilityLabel={spoken} style={styles.heading}>
        {question.text}
      </Text>
      <Button
        label={texts.yes}
        lasting={texts.yes}
        accessibilityLabel={texts.yesA11y(position)}
        selected={answer === true}
        primary={answer === true}
        onPress={() => onAnswer(true, { stay: question.isCrisis })}
      />
      <Button
        label={texts.no}
        lasting={texts.no}
        accessibilityLabel={texts.noA11y(position)}
        selected={answer === false}
        primary={answer === false}
        onPress={() => onAnswer(false, { stay: false })}
      />
      <CrisisBlock visible={needsHelp} />
      {needsHelp && <Button primary label={texts.next} onPress={onNext} />}
      {onBack && <Button label={texts.back} lasting={texts.back} onPress={onBack} />}
    </FormScreen>
  );
}
