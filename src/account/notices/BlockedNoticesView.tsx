import { useState } from 'react';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import { type AccountFailure, isPinRefused } from '../accountFailure';
import type { AccountNotice, BlockedNotices } from '../api/noticesApi';
import { PinForm } from '../codes/PinForm';
import { flowMessage } from '../flowMessage';
import { useAction } from '../useAction';
import { BlockedList } from './BlockedList';
import { makeStyles } from './noticeStyles';
import { noticesFailureText } from './noticesFailureText';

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
  const { isBusy, message, say, start } = useAction();
  const [pin, setPin] = useState('');
  const [blocked, setBlocked] = useState<BlockedNotices | null>(null);
  const [isAppealSent, setAppealSent] = useState(false);
  const [isExpired, setExpired] = useState(false);
  const texts = pl.notices.blocked;

  const close = () => {
    setPin('');
    setBlocked(null);
  };
  const refuse = (failure: AccountFailure) => {
    say(failureText(failure));
    if (hasExpired(failure)) setExpired(true);
    if (hasExpired(failure) || failure.kind === 'ticket-exhausted' || isPinRefused(failure))
      close();
  };
  const open = () =>
    start(async () => {
      const answer = await service.blockedNotices(pin);
      if (answer.kind !== 'notices') return refuse(answer);
      setBlocked(answer.data);
      scrollToTop();
    });
  const reload = async () => {
    const answer = await service.blockedNotices(pin);
    if (answer.kind === 'notices') setBlocked(answer.data);
  };
  const sendAppeal = async (noticeId: number, text: string) => {
    const answer = await service.blockedAppeal(noticeId, pin, text);
    switch (answer.kind) {
      case 'appealed':
        setBlocked((shown) => shown && withNotice(shown, answer.notice));
        return setAppealSent(true);
      case 'appeal-refused':
        say(noticesFailureText(answer.reason, null, true));
        return answer.reason === 'too-short' ? undefined : reload();
      case 'network':
        // The appeal may have arrived all the same; the list tells.
        say(noticesFailureText('network', null, true));
        return reload();
      default:
        return refuse(answer);
    }
  };
  const appeal = (noticeId: number, text: string) => {
    setAppealSent(false);
    start(() => sendAppeal(noticeId, text).finally(scrollToTop));
  };

  if (isExpired) {
    return (
      <>
        <LiveMessage text={message} />
        <Button primary label={pl.accounts.confirmAgain} onPress={onStartOver} />
      </>
    );
  }

  const back = (
    <Button
      label={texts.back}
      disabled={isBusy}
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
      <LiveMessage text={message} />
      <BlockedList service={service} blocked={blocked} busy={isBusy} onAppeal={appeal} />
      {back}
      <Button label={pl.account.back} disabled={isBusy} onPress={onExit} />
    </>
  );
}

const hasExpired = ({ kind }: AccountFailure) => kind === 'stale' || kind === 'wrong-kind';

function failureText(failure: AccountFailure): string {
  if (hasExpired(failure)) return pl.notices.blocked.expired;
  return failure.kind === 'rate-limited'
    ? noticesFailureText('rate-limited', failure.retryAfterSeconds, false)
    : flowMessage(failure);
}

const withNotice = (blocked: BlockedNotices, changed: AccountNotice): BlockedNotices => ({
  ...blocked,
  notices: blocked.notices.map((notice) => (notice.id === changed.id ? changed : notice)),
});
