import { showAlert } from '@/frame/kit/alerts';
import { formatDeviceDateTime } from '@/frame/time/zonedTime';
import { getPhoneClear } from '@/services';
import { pl } from '@/text/pl';
import type { VisibleUntil } from '../SignOut';

const { logoutAsk, pendingCodeAsk, presenceAsk } = pl.account.home;

interface Choice<Answer> {
  text: string;
  style?: 'destructive';
  answer: Answer;
}

/** Closing the question without a choice counts as its first button, which changes nothing. */
function ask<Answer>(
  title: string,
  body: string,
  cancel: Choice<Answer>,
  ...others: Choice<Answer>[]
): Promise<Answer> {
  return new Promise((resolve) => {
    showAlert(
      title,
      body,
      [
        { text: cancel.text, style: 'cancel', onPress: () => resolve(cancel.answer) },
        ...others.map(({ text, style, answer }) => ({
          text,
          style,
          onPress: () => resolve(answer),
        })),
      ],
      { cancelable: true, onDismiss: () => resolve(cancel.answer) },
    );
  });
}

/** Null when the member would rather stay signed in. */
export async function askClearPrivate(): Promise<boolean | null> {
  // It has been asked, and the member is being signed out.
  if (getPhoneClear().isRunning.getSnapshot()) return null;
  return ask<boolean | null>(
    logoutAsk.title,
    logoutAsk.body,
    { text: logoutAsk.cancel, answer: null },
    { text: logoutAsk.keepAndLogout, answer: false },
    { text: logoutAsk.deleteAndLogout, style: 'destructive', answer: true },
  );
}

/** For whatever would take a recovery code along that may be the only valid one. */
export const askDiscardPendingCode = ({
  title,
  body,
  cancel,
  discard,
}: Record<keyof typeof pendingCodeAsk, string> = pendingCodeAsk) =>
  ask<boolean>(
    title,
    body,
    { text: cancel, answer: false },
    { text: discard, style: 'destructive', answer: true },
  );

/** Without an end nobody knows how long others may still see the member. */
const stillVisibleText = ({ until }: NonNullable<VisibleUntil>) =>
  until === null ? presenceAsk.bodyUnknown : presenceAsk.body(formatDeviceDateTime(until).time);

/** Once the member is signed out, nobody can hide them any more; but they can be told. */
export function tellSignedOut(text: string, stillVisible: VisibleUntil, areOthersInDoubt = false) {
  const more: string[] = [];
  if (areOthersInDoubt) more.push(pl.account.home.othersInDoubt);
  if (stillVisible) more.push(stillVisibleText(stillVisible));
  showAlert(text, more.join('\n\n') || undefined);
}

export const askStillVisible = (stillVisible: NonNullable<VisibleUntil>) =>
  ask<'stay' | 'leave' | 'retry'>(
    presenceAsk.title,
    stillVisibleText(stillVisible),
    { text: presenceAsk.cancel, answer: 'stay' },
    { text: presenceAsk.logoutAnyway, style: 'destructive', answer: 'leave' },
    { text: presenceAsk.retry, answer: 'retry' },
  );
