/*
 * Lets the member write an appeal and hands the trimmed text to `onAppeal` if it is long enough.
 * What is typed is clipped before it reaches the field, the counter or the draft, so these three
 * agree. Where the parent keeps no draft, a guard watches over the typed text instead.
 */
import { useState } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { TextInput } from '@/frame/kit/TextInput';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useTypedTextGuard } from '@/frame/kit/useTypedTextGuard';
import { formatDate } from '@/frame/time/formatDate';
import { pl } from '@/text/pl';
import { APPEAL_MAX, APPEAL_MIN, appealLength, clipAppeal } from '../api/noticesApi';
import { makeStyles } from './noticeStyles';

interface AppealFormProps {
  deadline: number;
  /** What the member had typed before. */
  draft: string;
  /** Keeps what is typed; left out where leaving drops it. */
  onDraftChange?: (text: string) => void;
  busy: boolean;
  onAppeal: (message: string) => void;
}

export function AppealForm({ deadline, draft, onDraftChange, busy, onAppeal }: AppealFormProps) {
  const styles = useThemedStyles(makeStyles);
  // The draft is read on mounting only; later changes to the prop don't replace what stands in the
  // field.
  const [text, setText] = useState(() => clipAppeal(draft));
  const [isTooShort, setTooShort] = useState(false);
  // True only where leaving would lose something: there is text, and no `onDraftChange` to keep
  // it.
  const isBegun = text !== '' && !onDraftChange;
  useTypedTextGuard(isBegun, isBegun && busy);
  const texts = pl.notices.appeal;

  const change = (typed: string) => {
    const clipped = clipAppeal(typed);
    setText(clipped);
    onDraftChange?.(clipped);
    // Typing takes the complaint away; the length is judged again only on the next press.
    setTooShort(false);
  };
  const send = () => {
    // Measured after trimming, so spaces at the ends don't help to reach the minimum. The counter
    // shows the untrimmed length and can be higher.
    const message = text.trim();
    const tooShort = appealLength(message) < APPEAL_MIN;
    setTooShort(tooShort);
    if (!tooShort) onAppeal(message);
  };
  return (
    <>
      <Text style={styles.text}>{texts.info(formatDate(deadline))}</Text>
      <TextInput
        style={styles.input}
        multiline
        value={text}
        onChangeText={change}
        // Counted in half characters, of which an emoji takes two.
        maxLength={2 * APPEAL_MAX}
        accessibilityLabel={texts.label}
        accessibilityHint={texts.hint}
        autoComplete="off"
        importantForAutofill="no"
      />
      <Text style={styles.small}>{texts.hint}</Text>
      <Text style={styles.small}>{texts.counter(appealLength(text))}</Text>
      <LiveMessage text={isTooShort ? texts.tooShort : null} />
      <Button primary label={texts.submit} busy={busy} onPress={send} />
    </>
  );
}
