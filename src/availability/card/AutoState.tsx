/*
 * Shows whether a member with automatic status is visible at the moment, and below it which phone
 * permissions are missing. Visibility comes from the availability record, the permissions from an
 * asynchronous read on this phone that is tied to the record's generation.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { type CallPermissions, readCallPermissions } from '../auto/callPermissions';
import type { OwnAvailability } from '../records';

const texts = pl.people.auto;

/** Whether others see a member whom the phone hides during calls. */
export function AutoState({ own }: { own: OwnAvailability }) {
  const styles = useThemedStyles(makeFormStyles);
  const permissions = usePermissions(own.generation);
  // Busy with seq 0 still reads as checking; busy with seq 1 reads as in a call.
  const isInCall = own.busy && own.seq > 0;
  return (
    <View>
      {own.visible ? (
        <>
          <LiveMessage kind="success" text={pl.people.card.visible} />
          <Text style={styles.small}>{texts.visibleNote}</Text>
        </>
      ) : (
        <LiveMessage kind="warning" text={isInCall ? texts.busy : texts.checking} />
      )}
      {permissions?.phone === false && <Text style={styles.small}>{texts.noPhonePermission}</Text>}
      {permissions?.notifications === false && (
        <Text style={styles.small}>{texts.noNotifications}</Text>
      )}
    </View>
  );
}

/** Read anew for each availability: the member may have been asked for it. */
function usePermissions(generation: string): CallPermissions | null {
  const [read, setRead] = useState<{ for: string; permissions: CallPermissions } | null>(null);
  useEffect(() => {
    // A slow read for an earlier generation must not overwrite the newer one.
    let isNewest = true;
    readCallPermissions().then((permissions) => {
      if (isNewest) setRead({ for: generation, permissions });
    });
    return () => {
      isNewest = false;
    };
  }, [generation]);
  // After a change of generation the old answer stays in state until the new read ends; null
  // meanwhile hides both notes.
  return read?.for === generation ? read.permissions : null;
}
