/*
 * Shows a recovery code, lets the member share it, and calls `onConfirmed` once its last
 * characters have been typed back. The typed text is kept in state in upper case; `confirm` passes
 * it to `confirmsLastFour` and either reports success or sets the flag behind the mismatch
 * message. `CodeBox` only lays the code out, and keeps the groups needed for the confirmation
 * together.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useFontScale } from '@/device/fontScale';
import { otherApps } from '@/device/otherApps';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LabelledField } from '@/frame/kit/LabelledField';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { asPress } from '@/frame/kit/reveal';
import { TextInput } from '@/frame/kit/TextInput';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { typedByHand } from '@/frame/kit/typedByHand';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { pl } from '@/text/pl';
import { confirmsLastFour, type RecoveryCode } from '../recoveryCode';
import { makeCodeStyles } from './codeStyles';
import { FormIntro } from './FormIntro';

/**
 * Counted after trimming. It only decides when a try is possible; `confirmsLastFour` judges the
 * text itself.
 */
const CONFIRMATION_MIN_LENGTH = 4;
/** Leaves room for blanks between the characters. */
const CONFIRMATION_MAX_LENGTH = 8;

/** Of any four characters, so that the groups stand in columns. */
const GROUP_WIDTH = 80;

interface RecoveryCodeViewProps {
  code: RecoveryCode;
  title: string;
  intro: string;
  /**
   * Shown between the introduction and the code, apart from the mismatch message further down.
   */
  notice?: string | null;
  onConfirmed: () => void;
  busy: boolean;
}

/** Shows a new recovery code until the member has proven to have written it down. */
export function RecoveryCodeView({
  code,
  title,
  intro,
  notice = null,
  onConfirmed,
  busy,
}: RecoveryCodeViewProps) {
  usePrivateScreen();
  const styles = useThemedStyles(makeFormStyles);
  const [typed, setTyped] = useState('');
  const [isWrong, setWrong] = useState(false);

  // Blanks at the ends don't count: " AB1 " has five characters but only three after trimming, so
  // the button stays disabled.
  const isReady = !busy && typed.trim().length >= CONFIRMATION_MIN_LENGTH;
  const confirm = () => {
    // Submitting from the keyboard gets here without passing the disabled button.
    if (!isReady) return;
    const isRight = confirmsLastFour(code, typed);
    // Set on either outcome, so a right answer also clears the flag of an earlier wrong one.
    setWrong(!isRight);
    if (isRight) onConfirmed();
  };

  return (
    <>
      <FormIntro title={title} body={intro} />
      <LiveMessage text={notice} />
      <CodeBox display={code.display} />
      <Button
        label={pl.account.code.share}
        onPress={() => otherApps.shareText(code.display).catch(() => undefined)}
      />
      <Text style={styles.small}>{pl.account.code.shareWarning}</Text>
      <LabelledField label={pl.account.code.confirmLabel}>
        <Text style={styles.small}>{pl.account.code.confirmHint}</Text>
        <TextInput
          {...typedByHand}
          accessibilityLabel={pl.account.code.confirmLabel}
          autoCapitalize="characters"
          style={styles.codeInput}
          value={typed}
          onChangeText={(text) => {
            // Cut first, then turned to upper case: "a b c d x" has nine characters and becomes "A
            // B C D ". The field is controlled, so the member sees the cut text at once.
            setTyped(text.slice(0, CONFIRMATION_MAX_LENGTH).toUpperCase());
            // The message belongs to the text that was tried, so the first edit removes it.
            setWrong(false);
          }}
          onSubmitEditing={asPress(confirm)}
        />
      </LabelledField>
      <LiveMessage text={isWrong ? pl.account.code.confirmMismatch : null} />
      <Button
        primary
        label={pl.account.code.confirm}
        busy={busy}
        disabled={!isReady}
        onPress={confirm}
      />
    </>
  );
}

function CodeBox({ display }: { display: string }) {
  const styles = useThemedStyles(makeCodeStyles);
  // Grows with the font, or enlarged groups would no longer stand in columns: at a scale of 1.5
  // the width is 120.
  const minWidth = GROUP_WIDTH * useFontScale();
  // The part before the first hyphen is the prefix. "P-AAAA-BBBB-CCCC-DD" gives "P" and four
  // groups: the first two wrap freely, the last two share a row of their own.
  const [prefix, ...groups] = display.split('-');
  // The index serves as the key because two groups may hold the same characters. Both lists count
  // from 0, which is no clash, as they have different parents.
  const shown = (group: string, index: number) => (
    <Text key={index} style={[styles.group, { minWidth }]}>
      {group}
    </Text>
  );
  // Read out as a single element with the groups separated by blanks; the prefix is not part of
  // the label.
  return (
    <View
      accessible
      role="img"
      accessibilityLabel={`${pl.account.code.groupLabel}: ${groups.join(' ')}`}
      style={styles.codeBox}
    >
      <Text style={styles.codePrefix}>{prefix}</Text>
      <View style={styles.groups}>
        {groups.slice(0, -2).map(shown)}
        {/* The last one is short, and belongs to what is asked for below. */}
        <View style={styles.lastGroups}>{groups.slice(-2).map(shown)}</View>
      </View>
    </View>
  );
}
