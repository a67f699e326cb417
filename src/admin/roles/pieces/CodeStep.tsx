/*
 * Collects a code in one field and hands it to the caller once it is long enough.
 */
import { useState } from 'react';
import { Body } from '@/admin/kit/PanelTexts';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { TextInput } from '@/frame/kit/TextInput';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { typedByHand } from '@/frame/kit/typedByHand';
import { pl } from '@/text/pl';
import { isWholeCode, typedCode } from '../handleCodeTexts';

interface CodeStepProps {
  busy: boolean;
  hint?: string;
  /**
   * Gets the code as the field shows it, spaces and hyphens included.
   */
  onSubmit: (code: string) => void;
}

/** Takes the code that a person shows or dictates. */
export function CodeStep({ busy, hint = pl.account.roles.code.hint, onSubmit }: CodeStepProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Holds the cleaned text, not the raw input. Typing `ab1c-23de` gives `AB1C-23DE`: the hyphen
  // stays, but isWholeCode does not count it, so the other 8 characters enable the button.
  const [code, setCode] = useState('');
  return (
    <>
      <Body>{hint}</Body>
      <TextInput
        {...typedByHand}
        autoCapitalize="characters"
        accessibilityLabel={pl.account.roles.code.label}
        value={code}
        onChangeText={(text) => setCode(typedCode(text))}
        style={styles.codeInput}
      />
      <Button
        primary
        label={pl.account.roles.code.next}
        busy={busy}
        disabled={!isWholeCode(code)}
        onPress={() => onSubmit(code)}
      />
    </>
  );
}
