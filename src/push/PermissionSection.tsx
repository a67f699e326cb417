/*
 * Shows the phone's notification permission and the step that fits it: asking while it is
 * undetermined, the settings once it is denied. `usePermission` holds the value, which is replaced
 * by a new read or by the answer to the request.
 */
import { useEffect, useState } from 'react';
import type { NotificationPermission } from '@/device/notifications.contract';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { onForeground } from '@/frame/state/onForeground';
import { getPushService } from '@/services';
import { pl } from '@/text/pl';
import { openSettings } from './openSettings';

const texts = pl.pushSettings.permission;

export function PermissionSection() {
  const styles = useThemedStyles(makeFormStyles);
  const { permission, ask } = usePermission();
  // Null until the first read is done; showing nothing avoids a text that might be wrong a moment
  // later.
  if (!permission) return null;
  return (
    <Section title={texts.section}>
      <Text style={styles.text}>{texts[permission]}</Text>
      {permission === 'undetermined' && <Button primary label={texts.allow} onPress={ask} />}
      {permission === 'denied' && <Button label={texts.openSettings} onPress={openSettings} />}
    </Section>
  );
}

/** Read anew whenever it may have changed: in the phone's settings, or by a switch further down. */
function usePermission() {
  const push = getPushService();
  const [permission, setPermission] = useState<NotificationPermission | null>(null);
  useEffect(() => {
    // A read may end after the section is gone; its result is then dropped.
    let isShown = true;
    const read = async () => {
      const current = await push.phone.permission();
      if (isShown) setPermission(current);
    };
    // The subscriptions report later changes, so the first value needs a read of its own.
    read();
    const unsubscribe = [onForeground(read), push.subscribe(read)];
    return () => {
      isShown = false;
      for (const end of unsubscribe) end();
    };
  }, [push]);
  // The request's own answer is shown, without waiting for another read.
  const ask = async () => setPermission(await push.phone.requestPermission());
  return { permission, ask };
}
