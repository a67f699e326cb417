/*
 * Shows the member's avatar with a button that opens the editor, and under it what the moderators
 * decided. It draws whatever the avatar service has cached and asks for the state again each time
 * the screen gains focus. The answer isn't used here directly: it arrives through the
 * subscription, as does a change made in the editor.
 */
import { useFocusEffect, useRouter } from 'expo-router';
import { useCallback, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { clock } from '@/device/clock';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { spacing } from '@/frame/kit/theme';
import { getAvatarService } from '@/services';
import { pl } from '@/text/pl';
import { Avatar } from '../Avatar';
import { moderationNotice } from './avatarMessages';

/** The member's avatar on the account screen, and the way to change it. */
export function OwnAvatarEntry({ name }: { name: string }) {
  // The inner component holds the hooks that subscribe and ask the server, so none of that happens
  // while the module is off.
  const isAvailable = useModuleAvailable('avatars');
  return isAvailable ? <AvailableEntry name={name} /> : null;
}

function AvailableEntry({ name }: { name: string }) {
  const router = useRouter();
  const service = getAvatarService();
  // May be empty before the first answer; the avatar is then drawn as none, and there is no
  // notice.
  const own = useSyncExternalStore(service.subscribe, () => service.ownCached());
  const [now, setNow] = useState(clock.now);
  // Without useCallback each render would pass a new function and run the effect again, and its
  // setNow and request would cause further renders.
  useFocusEffect(
    useCallback(() => {
      // Takes the time anew, so that a block which ran out while another screen was open is no
      // longer mentioned.
      setNow(clock.now());
      // What it answers comes back through the service.
      service.ownAvatar();
    }, [service]),
  );
  return (
    <>
      <View style={styles.row}>
        <Avatar isOwn avatar={own?.avatar ?? null} name={name} size="large" />
        <Button
          label={pl.avatars.entry}
          accessibilityLabel={pl.avatars.entryA11y}
          onPress={() => router.push('/account/avatar')}
        />
      </View>
      <LiveMessage kind="info" text={own && moderationNotice(own, now, { offersPresets: false })} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.lg },
});
