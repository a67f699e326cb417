import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { makeStyles } from '@/account/codes/formStyles';
import { Section } from '@/account/Section';
import type { BiometricAvailability } from '@/device/biometrics.contract';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import { success } from '../message';
import { useAppLockSnapshot } from '../useAppLock';
import { type Saving, saveFailed } from './useSaving';

interface BiometricSectionProps {
  saving: Saving;
  /** Another change is being made above. */
  isChanging: boolean;
  onEnable: () => void;
}

export function BiometricSection({ saving, isChanging, onEnable }: BiometricSectionProps) {
  const styles = useThemedStyles(makeStyles);
  const { biometric: isOn } = useAppLockSnapshot();
  const availability = useBiometricAvailability();
  const texts = pl.appLock;

  const disable = async () => {
    const answer = await getAppLockService().disableBiometric();
    return answer === 'ok' ? success(texts.bioDisabled) : saveFailed;
  };
  return (
    <Section title={texts.bioTitle}>
      <Text style={styles.text}>{isOn ? texts.bioStateOn : texts.bioStateOff}</Text>
      <Text style={styles.small}>{texts.bioNote}</Text>
      {isOn && !isChanging && (
        <Button
          label={texts.bioDisable}
          disabled={saving.isBusy}
          onPress={() => saving.run(disable)}
        />
      )}
      {!isOn && !isChanging && availability === 'available' && (
        <Button label={texts.bioEnable} disabled={saving.isBusy} onPress={onEnable} />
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
  const [availability, setAvailability] = useState<BiometricAvailability | null>(null);
  useFocusEffect(
    useCallback(() => {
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
