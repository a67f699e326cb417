/*
 * Holds the PIN, the notices it opened and the state of appeals against them. Opening fetches the
 * list with the PIN, and an appeal sends the same PIN again, so it stays in state until close
 * clears it together with the list. After an appeal the list is either patched with the returned
 * notice, fetched again, or closed.
 */
import { useState } from 'react';
import { useAction } from '@/frame/kit/useAction';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import { type AccountFailure, isPinRefused } from '../accountFailure';
import type { AccountNotice, BlockedNotices } from '../api/noticesApi';
import { flowMessage } from '../flowMessage';
import { noticesFailureText } from './noticesFailureText';

/** The decisions that a PIN has opened, and the appeals against them. */
export function useBlockedNotices(service: AccountService, scrollToTop: () => void) {
  const { isBusy, message, say, run } = useAction();
  const [pin, setPin] = useState('');
  const [blocked, setBlocked] = useState<BlockedNotices | null>(null);
  const [isAppealSent, setAppealSent] = useState(false);
  const [isExpired, setExpired] = useState(false);

  const close = () => {
    setPin('');
    setBlocked(null);
  };
  // The message is set apart from the PIN and the list, so it is still there after close. Failures
  // outside the groups tested here leave both in place for another try.
  const refuse = (failure: AccountFailure) => {
    say(failureText(failure));
    if (hasExpired(failure)) setExpired(true);
    if (hasExpired(failure) || failure.kind === 'ticket-exhausted' || isPinRefused(failure))
      close();
  };
  const open = () =>
    run(async () => {
      const answer = await service.blockedNotices(pin);
      if (answer.kind !== 'notices') return refuse(answer);
      setBlocked(answer.data);
      scrollToTop();
    });
  // A failure here is silent: the old list stays, and so does the message that sendAppeal has just
  // set.
  const reload = async () => {
    const answer = await service.blockedNotices(pin);
    if (answer.kind === 'notices') setBlocked(answer.data);
  };
  const sendAppeal = async (noticeId: number, text: string) => {
    const answer = await service.blockedAppeal(noticeId, pin, text);
    switch (answer.kind) {
      case 'appealed':
        // Works on the current state, since the list may have been closed while the request was
        // under way; null then stays null.
        setBlocked((shown) => shown && withNotice(shown, answer.notice));
        return setAppealSent(true);
      case 'appeal-refused':
        say(noticesFailureText(answer.reason, null, true));
        // A text that is too short says nothing about the notice, so the list is kept. After
        // another refusal it is fetched again.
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
    // Cleared first, so that the success of an earlier appeal does not stand beside the outcome of
    // this one.
    setAppealSent(false);
    run(() => sendAppeal(noticeId, text).finally(scrollToTop));
  };

  return {
    isBusy,
    message,
    pin,
    setPin,
    blocked,
    isAppealSent,
    isExpired,
    open,
    close,
    appeal,
  };
}

const hasExpired = ({ kind }: AccountFailure) => kind === 'stale' || kind === 'wrong-kind';

function failureText(failure: AccountFailure): string {
  if (hasExpired(failure)) return pl.notices.blocked.expired;
  return failure.kind === 'rate-limited'
    ? noticesFailureText('rate-limited', failure.retryAfterSeconds, false)
    : flowMessage(failure);
}

/**
 * Replaces the notice with the same id in its place; if the list has none, the notices stay as
 * they are.
 */
const withNotice = (blocked: BlockedNotices, changed: AccountNotice): BlockedNotices => ({
  ...blocked,
  notices: blocked.notices.map((notice) => (notice.id === changed.id ? changed : notice)),
});
