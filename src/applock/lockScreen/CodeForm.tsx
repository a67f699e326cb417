/*
 * Lets the member unlock with a code or with biometrics. The typed code lives only in this
 * component's state and is handed to the service on submit, while phase, wait and message come
 * back through the snapshot. Coming to the foreground offers biometrics by itself, and leaving it
 * empties the field.
 */
import { useEffect, useState } from 'react';
import { appState } from '@/device/appState';
import { screenReader } from '@/device/screenReader';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LabelledField } from '@/frame/kit/LabelledField';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { PIN_MIN_LENGTH, PinInput } from '@/frame/kit/PinInput';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import { useAppLockSnapshot } from '../useAppLock';
import { codeMessage } from './codeMessage';
import { LockTitle } from './LockTitle';
import { useSecondsLeft } from './useSecondsLeft';

export function CodeForm() {
  const styles = useThemedStyles(makeFormStyles);
  const lock = getAppLockService();
  const snapshot = useAppLockSnapshot();
  const secondsLeft = useSecondsLeft();
  const hasScreenReader = useScreenReader();
  const [code, setCode] = useState('');
  const message = codeMessage(snapshot);

  useEffect(() => {
    // The form can appear while the app is in the background; the prompt then waits for the
    // subscription to report 'active'.
    if (appState.current() === 'active') lock.autoBiometric();
    return appState.subscribe((state) => {
      if (state === 'active') lock.autoBiometric();
      else setCode('');
    });
  }, [lock]);

  // False during a check, a prompt or a wait, which locks the field and both unlock buttons
  // together.
  const canTry = snapshot.phase === 'code' && secondsLeft === 0;
  const isReady = canTry && code.length >= PIN_MIN_LENGTH;
  const unlock = () => {
    // The keyboard's submit key gets here without passing the disabled button.
    if (!isReady) return;
    // Emptied before the check ends, so a wrong code has to be typed anew; code still holds this
    // render's value for the call below.
    setCode('');
    lock.unlockWithCode(code).catch(() => undefined);
  };
  const unlockWithBiometric = () => {
    lock.unlockWithBiometric().catch(() => undefined);
  };

  return (
    <>
      <LockTitle>{pl.appLock.lockedTitle}</LockTitle>
      <LabelledField label={pl.appLock.codeLabel}>
        {hasScreenReader !== null && (
          <PinInput
            label={pl.appLock.codeLabel}
            value={code}
            onChange={setCode}
            editable={canTry}
            // A screen reader has to say first where the member is.
            autoFocus={!hasScreenReader}
            onSubmit={unlock}
          />
        )}
      </LabelledField>
      {message && <LiveMessage {...message} />}
      {secondsLeft > 0 && <Text style={styles.text}>{pl.appLock.countdown(secondsLeft)}</Text>}
      <Button primary label={pl.appLock.unlock} disabled={!isReady} onPress={unlock} />
      {snapshot.biometric && !snapshot.biometricBlocked && (
        <Button label={pl.appLock.bioUse} disabled={!canTry} onPress={unlockWithBiometric} />
      )}
      <Button label={pl.appLock.forgot} onPress={() => lock.requestForgot()} />
    </>
  );
}

/** Null until the phone has told it. */
function useScreenReader(): boolean | null {
  const [isOn, setOn] = useState<boolean | null>(null);
  useEffect(() => {
    // A failed query counts as a running screen reader, so the field does not grab the focus. The
    // field is held back until the answer is in, since autoFocus acts on mounting.
    screenReader.isOn().then(setOn, () => setOn(true));
  }, []);
  return isOn;
}
