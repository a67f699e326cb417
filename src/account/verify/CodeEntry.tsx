/*
 * Renders the step where the member types the code, and hands the finished code to the service.
 * Only the typed digits live in this component; the problem text, the attempts left and the busy
 * button come from the state passed in. The keyboard's submit and the button share one guarded
 * handler, so both send a complete code only.
 */
import { useState } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { asPress } from '@/frame/kit/reveal';
import { TextInput } from '@/frame/kit/TextInput';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { FormIntro } from '../codes/FormIntro';
import type { VerifyService, VerifyState } from './VerifyService';

/**
 * Must agree with the pattern in VerifyService.confirm, which takes exactly six digits; with
 * another length here, each complete code would end as a 'format' problem.
 */
const CODE_LENGTH = 6;

/** For the code that the bot has sent. */
export function CodeEntry({ state, service }: { state: VerifyState; service: VerifyService }) {
  const styles = useThemedStyles(makeFormStyles);
  // Holds digits only: a pasted '12 34 567' is kept as '123456'.
  const [code, setCode] = useState('');
  // False during 'confirming' although the digits are still in the field, so a second submit sends
  // nothing.
  const isReady = state.phase === 'code' && code.length === CODE_LENGTH;
  const confirm = () => {
    if (isReady) service.confirm(code);
  };
  return (
    <>
      <FormIntro title={pl.accounts.codeTitle} />
      <Text style={styles.small}>{pl.accounts.codeHint}</Text>
      <TextInput
        accessibilityLabel={pl.accounts.codeLabel}
        style={styles.codeInput}
        value={code}
        // No maximum length: it would cut a pasted code with blanks before they are removed.
        onChangeText={(text) => setCode(text.replace(/[^0-9]/g, '').slice(0, CODE_LENGTH))}
        onSubmitEditing={asPress(confirm)}
        keyboardType="number-pad"
        // Brings the field into view for a member who comes back from the bot.
        autoFocus
        autoComplete="one-time-code"
        autoCorrect={false}
        spellCheck={false}
      />
      <LiveMessage text={problemText(state)} />
      <Button
        primary
        label={pl.accounts.confirm}
        busy={state.phase === 'confirming'}
        disabled={!isReady}
        onPress={confirm}
      />
    </>
  );
}

/**
 * A missing count of attempts is shown as 0.
 */
function problemText({ codeProblem, attemptsLeft }: VerifyState): string | null {
  switch (codeProblem) {
    case 'format':
      return pl.accounts.codeFormat;
    case 'wrong':
      return pl.accounts.wrongCode(attemptsLeft ?? 0);
    case 'network':
      return pl.accounts.codeNetwork;
    case null:
      return null;
  }
}
