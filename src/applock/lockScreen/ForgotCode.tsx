/*
 * Asks whether the forgotten code should really lead to a reset, and passes the answer to the lock
 * service, which holds the state.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import { LockTitle } from './LockTitle';

/** A forgotten code costs everything private on this phone, so it takes a second press. */
export function ForgotCode() {
  const styles = useThemedStyles(makeFormStyles);
  const lock = getAppLockService();
  // A rejection is swallowed here; a clearing that fails is shown by the lock screen through the
  // snapshot's reset field.
  const confirm = () => {
    lock.confirmForgot().catch(() => undefined);
  };
  return (
    <>
      <LockTitle>{pl.appLock.forgotTitle}</LockTitle>
      <Text style={styles.text}>{pl.appLock.forgotBody}</Text>
      <Button primary label={pl.appLock.forgotConfirm} onPress={confirm} />
      <Button label={pl.appLock.forgotCancel} onPress={() => lock.cancelForgot()} />
    </>
  );
}
