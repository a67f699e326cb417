import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { makeStyles } from '@/account/codes/formStyles';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { fontSizes } from '@/frame/kit/theme';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import { isEnabled } from './lockMachine';
import { DEFAULT_TIMEOUT, type LockTimeout } from './lockTimeout';
import { success } from './message';
import { BiometricSection } from './settings/BiometricSection';
import { LockChangeForm } from './settings/LockChangeForm';
import type { LockChangeName } from './settings/lockChanges';
import { TimeoutChoice } from './settings/TimeoutChoice';
import { saveFailed, useSaving } from './settings/useSaving';
import { useAppLockSnapshot } from './useAppLock';

export function AppLockSettingsScreen() {
  const styles = useThemedStyles(makeStyles);
  const { status, timeout: savedTimeout } = useAppLockSnapshot();
  const isOn = isEnabled(status);
  const [firstTimeout, setFirstTimeout] = useState(DEFAULT_TIMEOUT);
  const [change, setChange] = useState<LockChangeName | null>(null);
  const saving = useSaving();
  const texts = pl.appLock;

  // Whoever comes back finds no half-typed code.
  useFocusEffect(useCallback(() => () => setChange(null), []));

  const begin = (name: LockChangeName) => {
    saving.say(null);
    setChange(name);
  };
  const changeTimeout = async (timeout: LockTimeout) => {
    const answer = await getAppLockService().changeTimeout(timeout);
    return answer === 'ok' ? success(texts.timeoutSaved) : saveFailed;
  };

  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={styles.container}
      keyboardShouldPersistTaps="handled"
    >
      <Text style={styles.text}>{texts.intro}</Text>
      <Text style={styles.text}>{texts.notPin}</Text>
      <Text role="heading" style={[styles.heading, layout.status]}>
        {isOn ? texts.statusOn : texts.statusOff}
      </Text>
      <TimeoutChoice
        value={isOn ? savedTimeout : firstTimeout}
        onChange={(timeout) =>
          isOn ? saving.run(() => changeTimeout(timeout)) : setFirstTimeout(timeout)
        }
      />
      {change ? (
        <LockChangeForm
          key={change}
          name={change}
          timeout={firstTimeout}
          saving={saving}
          onClose={() => setChange(null)}
        />
      ) : (
        <>
          {saving.message && <LiveMessage {...saving.message} />}
          {isOn ? (
            <>
              <Button label={texts.changeCode} onPress={() => begin('changeCode')} />
              <Button label={texts.disable} onPress={() => begin('disable')} />
            </>
          ) : (
            <Button primary label={texts.enable} onPress={() => begin('enable')} />
          )}
        </>
      )}
      {isOn && (
        <BiometricSection
          saving={saving}
          isChanging={change !== null}
          onEnable={() => begin('enableBiometric')}
        />
      )}
      <Text style={styles.small}>{texts.secureNote}</Text>
      <Text style={styles.small}>{texts.forgotNote}</Text>
      <Text style={styles.small}>{texts.limitsNote}</Text>
    </ScrollView>
  );
}

const layout = StyleSheet.create({ status: { fontSize: fontSizes.title } });
