/*
 * Deletes the account in two stages: a warning to be confirmed, then a PIN prompt whose entry goes
 * to the service. An outcome dealt with here gives null, and any other answer is returned to
 * PinStep.
 */
import { useState } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { PinStep } from './PinStep';
import type { StepProps } from './steps';

export function DeleteAccount({ service, action, onBack }: StepProps) {
  const styles = useThemedStyles(makeFormStyles);
  const [hasUnderstood, setUnderstood] = useState(false);
  const texts = pl.account.deletion;

  // The confirmation is kept only while this step is mounted, so the warning comes first again
  // each time it is opened.
  if (!hasUnderstood) {
    return (
      <Section title={texts.title}>
        <Text style={styles.text}>{texts.willVanish}</Text>
        <Text style={styles.text}>{texts.staysOnPhone}</Text>
        <Button label={texts.confirm} onPress={() => setUnderstood(true)} />
        <Button label={texts.cancel} onPress={onBack} />
      </Section>
    );
  }

  const deleteAccount = async (pin: string) => {
    const answer = await service.deleteAccount(pin);
    switch (answer.kind) {
      case 'deleted':
        // The account's state has changed, and other screens take over.
        return null;
      case 'not-deleted':
        // AccountScreen owns the action, so the message survives the way back and the home can
        // show it.
        action.say(texts.notDeleted);
        onBack();
        return null;
      // Whether the account still exists is unknown, so the prompt stays with a message instead of
      // leading home.
      case 'undetermined':
        action.say(texts.unknown);
        return null;
      default:
        return answer;
    }
  };
  return (
    <PinStep
      title={texts.title}
      body={texts.pinPrompt}
      action={action}
      submit={texts.submit}
      primary={false}
      onPin={deleteAccount}
      cancel={texts.cancel}
      onCancel={onBack}
    />
  );
}
