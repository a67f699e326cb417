import { View } from 'react-native';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { makeNoticeStyles } from '@/frame/kit/noticeStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getPhoneClear } from '@/services';
import { pl } from '@/text/pl';

/** Says on every screen that the private data is going: nothing that is written now stays. */
export function ClearingNotice() {
  const styles = useThemedStyles(makeNoticeStyles);
  if (!useSnapshot(getPhoneClear().isRunning)) return null;
  return (
    <View style={styles.place}>
      <View style={styles.box}>
        <LiveMessage kind="progress" text={pl.appLock.resetting} style={styles.text} />
      </View>
    </View>
  );
}
