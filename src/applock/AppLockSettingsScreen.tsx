/*
 * Shows the state of the app lock and lets the member turn it on, change its code or timeout, or
 * turn it off. The snapshot from useAppLockSnapshot decides which controls appear, while two local
 * states hold what has not been saved: a timeout for a lock that is still off, and the change in
 * progress. A button only opens LockChangeForm; the timeout of an active lock is saved from here
 * at once. One action is shared by the form, the timeout and the message, so they report through
 * the same place.
 */
import { useFocusEffect } from 'expo-router';
import { useCallback, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { fontSizes } from '@/frame/kit/theme';
import { useAction } from '@/frame/kit/useAction';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import { isEnabled } from './lockMachine';
import { DEFAULT_TIMEOUT, type LockTimeout } from './lockTimeout';
import { BiometricSection } from './settings/BiometricSection';
import { LockChangeForm } from './settings/LockChangeForm';
import type { LockChangeName } from './settings/lockChanges';
import { TimeoutChoice } from './settings/TimeoutChoice';
import { useAppLockSnapshot } from './useAppLock';

export function AppLockSettingsScreen() {
  const styles = useThemedStyles(makeFormStyles);
  const { status, timeout: savedTimeout } = useAppLockSnapshot();
  const isOn = isEnabled(status);
  // While the lock is off, a chosen timeout is kept only here and reaches the lock through the
  // form. Once the lock is on, TimeoutChoice shows the snapshot's value instead.
  const [firstTimeout, setFirstTimeout] = useState(DEFAULT_TIMEOUT);
  // Null shows the buttons; a name replaces them with the form. The name is also the form's key,
  // so another change starts with a fresh form.
  const [change, setChange] = useState<LockChangeName | null>(null);
  const action = useAction();
  const texts = pl.appLock;

  // Whoever comes back finds no half-typed code.
  useFocusEffect(useCallback(() => () => setChange(null), []));

  const begin = (name: LockChangeName) => {
    // The form gets the same action, so an old message would otherwise follow the member into it.
    action.say(null);
    setChange(name);
  };
  // Runs only while the lock is on. The new value isn't set here: the choice shown follows the
  // snapshot.
  const changeTimeout = async (timeout: LockTimeout) => {
    const answer = await getAppLockService().changeTimeout(timeout);
    action.say(answer === 'ok' ? success(texts.timeoutSaved) : texts.saveFailed);
  };

  return (
    <FormScreen>
      <Text style={styles.text}>{texts.intro}</Text>
      <Text style={styles.text}>{texts.notPin}</Text>
      <Text role="heading" style={[styles.heading, layout.status]}>
        {isOn ? texts.statusOn : texts.statusOff}
      </Text>
      <TimeoutChoice
        value={isOn ? savedTimeout : firstTimeout}
        onChange={(timeout) =>
          isOn ? action.run(() => changeTimeout(timeout)) : setFirstTimeout(timeout)
        }
      />
      {change ? (
        <LockChangeForm
          key={change}
          name={change}
          timeout={firstTimeout}
          action={action}
          onClose={() => setChange(null)}
        />
      ) : (
        <>
          <LiveMessage {...action.message} />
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
          isChanging={change !== null || action.isBusy}
          onEnable={() => begin('enableBiometric')}
        />
      )}
      <Text style={styles.small}>{texts.secureNote}</Text>
      <Text style={styles.small}>{texts.forgotNote}</Text>
      <Text style={styles.small}>{texts.limitsNote}</Text>
    </FormScreen>
  );
}

/**
 * Listed after styles.heading, so this font size wins over one set there.
 */
const layout = StyleSheet.create({ status: { fontSize: fontSizes.title } });
