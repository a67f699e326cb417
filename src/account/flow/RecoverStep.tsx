/*
 * Takes a recovery code together with a new PIN and starts the recovery. The code is kept in
 * `flow`, the PIN in `NewPinForm`, which gives it to `flow.recover` after its own checks. The
 * whole step lies inside `PrivateCodes`, because the typed code stays readable in the field.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LabelledField } from '@/frame/kit/LabelledField';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { TextInput } from '@/frame/kit/TextInput';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { typedByHand } from '@/frame/kit/typedByHand';
import { pl } from '@/text/pl';
import { FormIntro } from '../codes/FormIntro';
import { NewPinForm } from '../codes/NewPinForm';
import { PrivateCodes } from '../codes/PrivateCodes';
import type { StepProps } from './steps';

/**
 * Compared with the trimmed text: twelve characters of which three are blanks at the ends count as
 * nine, and the form stays disabled. That stops its button and its keyboard submit alike.
 */
const CODE_MIN_LENGTH = 10;
/**
 * Applied to the text as typed, so blanks use up room as well.
 */
const CODE_MAX_LENGTH = 80;

export function RecoverStep({ flow, onBack }: StepProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { title, body, codeLabel, codeHint, newPin, submit } = pl.account.recover;
  return (
    <PrivateCodes>
      <FormIntro title={title} body={body} />
      <LabelledField label={codeLabel}>
        <TextInput
          {...typedByHand}
          accessibilityLabel={codeLabel}
          autoCapitalize="characters"
          // Shows the whole code, for comparing it with the paper.
          multiline
          style={styles.codeInput}
          value={flow.typedCode}
          onChangeText={(text) => flow.setTypedCode(text.slice(0, CODE_MAX_LENGTH))}
        />
        <Text style={styles.small}>{codeHint}</Text>
      </LabelledField>
      <LiveMessage {...flow.message} />
      <NewPinForm
        label={newPin}
        submit={submit}
        busy={flow.isBusy}
        disabled={flow.typedCode.trim().length < CODE_MIN_LENGTH}
        onValid={flow.recover}
      />
      <Button label={pl.account.back} busy={flow.isBusy} onPress={onBack} />
    </PrivateCodes>
  );
}
