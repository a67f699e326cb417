import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import { PinForm } from '../codes/PinForm';
import { BlockedList } from './BlockedList';
import { makeStyles } from './noticeStyles';
import { useBlockedNotices } from './useBlockedNotices';

interface BlockedNoticesViewProps {
  service: AccountService;
  onBack: () => void;
  onStartOver: () => void;
  /** Leaves the blocked account for good, with every appeal begun. */
  onExit: () => void;
  /** What there is to read begins there, and the member may have scrolled on. */
  scrollToTop: () => void;
}

/**
 * The decisions behind a block. They open with the account's PIN: the number alone proves nothing,
 * since it may have passed to another person.
 */
export function BlockedNoticesView({
  service,
  onBack,
  onStartOver,
  onExit,
  scrollToTop,
}: BlockedNoticesViewProps) {
  const styles = useThemedStyles(makeStyles);
  const { isBusy, message, pin, setPin, blocked, isAppealSent, isExpired, open, close, appeal } =
    useBlockedNotices(service, scrollToTop);
  const texts = pl.notices.blocked;

  if (isExpired) {
    return (
      <>
        <LiveMessage {...message} />
        <Button primary label={pl.accounts.confirmAgain} onPress={onStartOver} />
      </>
    );
  }

  const back = (
    <Button
      label={texts.back}
      busy={isBusy}
      onPress={() => {
        close();
        onBack();
      }}
    />
  );
  if (!blocked) {
    return (
      <>
        <PinForm
          title={texts.pinTitle}
          body={texts.pinBody}
          label={texts.pinLabel}
          pin={pin}
          onPinChange={setPin}
          message={message}
          submit={texts.pinSubmit}
          onSubmit={open}
          busy={isBusy}
        />
        <Text style={styles.small}>{texts.forgotPin}</Text>
        {back}
      </>
    );
  }
  return (
    <>
      <LiveMessage kind="success" text={isAppealSent ? pl.notices.appeal.sent : null} />
      <LiveMessage {...message} />
      <BlockedList service={service} blocked={blocked} busy={isBusy} onAppeal={appeal} />
      {back}
      <Button label={pl.account.back} busy={isBusy} onPress={onExit} />
    </>
  );
}
