/*
 * Shows the signed-in member the decisions about their account and lets them appeal. The screen
 * depends on the accounts module alone, and MemberOnly stands between it and the list. The list
 * takes its data, messages and actions from useNotices and hands each notice to a card.
 */
import { Stack } from 'expo-router';
import { MemberOnly } from '@/account/MemberOnly';
import { NoticeCard } from '@/account/notices/NoticeCard';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { pl } from '@/text/pl';
import { useNotices } from './useNotices';

const texts = pl.notices;

/** Works also while moderation is switched off: a decision may be appealed at any time. */
export function NoticesScreen() {
  // Called ahead of the early return, because React needs the same hooks to run at each render.
  usePrivateScreen();
  if (!useModuleAvailable('accounts')) return null;
  return (
    <>
      <Stack.Screen options={{ title: texts.title }} />
      <MemberOnly signedOutText={texts.errors.signedOut}>
        <NoticesList />
      </MemberOnly>
    </>
  );
}

/**
 * A component of its own, so that useNotices, which loads as soon as it mounts, starts only once
 * MemberOnly renders its content.
 */
function NoticesList() {
  const styles = useThemedStyles(makeFormStyles);
  // The notices are null until a first load succeeds. A later failed load leaves them in place, so
  // the list can stand together with the failure and the reload button.
  const { notices, loadFailure, reload, isBusy, message, appeal } = useNotices();
  return (
    <FormScreen>
      <Text role="heading" style={styles.heading}>
        {texts.title}
      </Text>
      <Text style={styles.text}>{texts.intro}</Text>
      <LiveMessage {...message} />
      <LiveMessage text={loadFailure} />
      <LiveMessage kind="progress" text={notices === null && !loadFailure ? texts.loading : null} />
      {notices?.length === 0 && <Text style={styles.text}>{texts.empty}</Text>}
      {notices?.map((notice) => (
        <NoticeCard key={notice.id} notice={notice} busy={isBusy} onAppeal={appeal} />
      ))}
      {loadFailure && <Button label={texts.reload} onPress={reload} />}
    </FormScreen>
  );
}
