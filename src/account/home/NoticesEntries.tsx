/*
 * Offers two ways to the notices screen, both driven by the counts in the account page's state.
 * The banner shows while something is unseen, the plain button as long as there is any notice at
 * all: with a total of 3 and 0 unseen, only the button is left.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { useAccountPage } from './accountPage';

const useOpenNotices = () => {
  const router = useRouter();
  return () => router.push('/account/notices');
};

/** For decisions about the member that the member has not seen yet. */
export function NoticesBanner() {
  const styles = useThemedStyles(makeFormStyles);
  const { state } = useAccountPage();
  const openNotices = useOpenNotices();
  // This return has to stay below the hooks, which must run in the same order on each render.
  if (state.notices.unseen === 0) return null;
  return (
    <View style={styles.card}>
      <LiveMessage kind="info" text={pl.notices.banner} />
      <Button
        primary
        label={pl.notices.bannerButton}
        accessibilityLabel={pl.notices.bannerButtonA11y}
        onPress={openNotices}
      />
    </View>
  );
}

export function NoticesEntry() {
  const { state } = useAccountPage();
  const openNotices = useOpenNotices();
  if (state.notices.total === 0) return null;
  return (
    <Button
      label={pl.notices.entry}
      accessibilityHint={pl.notices.entryHint}
      onPress={openNotices}
    />
  );
}
