import { useState } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { isPinRefused } from '../accountFailure';
import { makeStyles } from '../codes/formStyles';
import { flowMessage } from '../flowMessage';
import { Section } from '../Section';
import { PinStep } from './PinStep';
import type { StepProps } from './steps';

export function DeleteAccount({ service, action, onBack }: StepProps) {
  const styles = useThemedStyles(makeStyles);
  const [hasUnderstood, setUnderstood] = useState(false);
  const [pin, setPin] = useState('');
  const texts = pl.account.deletion;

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

  const deleteAccount = async () => {
    const answer = await service.deleteAccount(pin);
    switch (answer.kind) {
      case 'deleted':
        // The account's state has changed, and other screens take over.
        return;
      case 'not-deleted':
        action.say(texts.notDeleted);
        return onBack();
      case 'undetermined':
        return action.say(texts.unknown);
      default:
        if (isPinRefused(answer)) setPin('');
        action.say(flowMessage(answer));
    }
  };
  return (
    <PinStep
      title={texts.title}
      body={texts.pinPrompt}
      pin={pin}
      onPinChange={setPin}
      action={action}
      submit={texts.submit}
      primary={false}
      onSubmit={() => action.start(deleteAccount)}
      cancel={texts.cancel}
      onCancel={onBack}
    />
  );
}
