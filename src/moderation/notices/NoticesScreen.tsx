import { Stack, useRouter } from 'expo-router';
import { MemberScreens } from '@/account/MemberScreens';
import { NoticeCard } from '@/account/notices/NoticeCard';
import { useAccount } from '@/account/useAccount';
import { usePrivateScreen } from '@/applock/privateScreen/usePrivateScreen';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { ScreenMessage } from '@/frame/kit/ScreenMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { useNotices } from './useNotices';

const texts = pl.notices;

/** Works also while moderation is switched off: a decision may be appealed at any time. */
export function NoticesScreen() {
  usePrivateScreen();
  const router = useRouter();
  const isAvailable = useModuleAvailable('accounts');
  const { state } = useAccount();
  if (!isAvailable || state.status === 'loading') return null;
  return (
    <>
      <Stack.Screen options={{ title: texts.title }} />
      {state.status === 'signed-in' ? (
        <MemberScreens>
          <NoticesList />
        </MemberScreens>
      ) : (
        <ScreenMessage>
          <LiveMessage text={texts.errors.signedOut} />
          <Button
            primary
            label={pl.moderation.errors.signIn}
            onPress={() => router.push('/account/verify')}
          />
        </ScreenMessage>
      )}
    </>
  );
}

function NoticesList() {
  const styles = useThemedStyles(makeFormStyles);
  const { notices, loadFailure, reload, isBusy, message, appeal } = useNotices();
  return (
    <FormScreen>
      <Text role="heading" style={styles.heading}>
        {texts.title}
      </Text>
      <Text style={styles.text}>{texts.intro}</Text>
      <LiveMessage {...message} />
      <LiveMessage text={loadFailure} />
      <LiveMessage kind="info" text={notices === null && !loadFailure ? texts.loading : null} />
      {notices?.length === 0 && <Text style={styles.text}>{texts.empty}</Text>}
      {notices?.map((notice) => (
        <NoticeCard key={notice.id} notice={notice} busy={isBusy} onAppeal={appeal} />
      ))}
      {loadFailure && <Button label={texts.reload} onPress={reload} />}
    </FormScreen>
  );
}
