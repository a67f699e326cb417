/*
 * Shows whether unlocking by biometrics is on and offers the one step that fits: switching it off
 * here, or asking the owner of the section to switch it on. The state comes from the snapshot of
 * the lock, while the phone's ability is asked for separately and matters only when the feature is
 * off. During another change both buttons go, but the explanations stay.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import type { BiometricAvailability } from '@/device/biometrics.contract';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import { useAppLockSnapshot } from '../useAppLock';

interface BiometricSectionProps {
  /** Another change is being made above. */
  isChanging: boolean;
  /**
   * Only passes the wish on: enabling needs the current code, which this section doesn't ask for.
   */
  onEnable: () => void;
}

export function BiometricSection({ isChanging, onEnable }: BiometricSectionProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { biometric: isOn } = useAppLockSnapshot();
  const availability = useBiometricAvailability();
  // Its answer stands here: with large letters the top of the screen is far away.
  const action = useAction();
  const texts = pl.appLock;

  const disable = async () => {
    // Any answer but 'ok' counts as not saved. The text about the state follows the snapshot, not
    // this answer.
    const answer = await getAppLockService().disableBiometric();
    action.say(answer === 'ok' ? success(texts.bioDisabled) : texts.saveFailed);
  };
  return (
    <Section title={texts.bioTitle}>
      <Text style={styles.text}>{isOn ? texts.bioStateOn : texts.bioStateOff}</Text>
      <Text style={styles.small}>{texts.bioNote}</Text>
      <LiveMessage {...action.message} />
      {isOn && !isChanging && (
        <Button label={texts.bioDisable} busy={action.isBusy} onPress={() => action.run(disable)} />
      )}
      {!isOn && !isChanging && availability === 'available' && (
        <Button label={texts.bioEnable} busy={action.isBusy} onPress={onEnable} />
      )}
      {!isOn && availability === 'notEnrolled' && (
        <Text style={styles.text}>{texts.bioNotEnrolled}</Text>
      )}
      {!isOn && availability === 'unsupported' && (
        <Text style={styles.text}>{texts.bioUnsupported}</Text>
      )}
    </Section>
  );
}

/** Asked again at every visit: fingerprints are set up in the phone's settings. */
function useBiometricAvailability(): BiometricAvailability | null {
  // Null until the first answer, and then neither the button for enabling nor an explanation
  // appears. A question that fails leaves the last answer in place.
  const [availability, setAvailability] = useState<BiometricAvailability | null>(null);
  useFocusEffect(
    useCallback(() => {
      // Belongs to one visit: an answer that comes after the screen has lost the focus is dropped,
      // so it can't overwrite that of a later visit.
      let isVisited = true;
      getAppLockService()
        .biometricAvailability()
        .then((answer) => isVisited && setAvailability(answer))
        .catch(() => undefined);
      return () => {
        isVisited = false;
      };
    }, []),
  );
  return availability;
}
