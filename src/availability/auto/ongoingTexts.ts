/*
 * Picks the notification's title and body by what is known of the member's visibility, and adds
 * the public texts and the channel name, which are the same for each view.
 */
import type { OngoingTexts } from '@/device/callState.contract';
import { pl } from '@/text/pl';
import { clockText } from '../endOptions';

/** What the phone's notification says of the member. */
export type OngoingView = 'visible' | 'hidden' | 'unconfirmed';

const texts = pl.people.auto.notification;

export function ongoingTexts(view: OngoingView, expiresAt: number): OngoingTexts {
  const { publicTitle, publicBody, channel: channelName } = texts;
  return { ...ownTexts(view, expiresAt), publicTitle, publicBody, channelName };
}

/**
 * Only the visible view names an end time; the other two ignore expiresAt.
 */
function ownTexts(view: OngoingView, expiresAt: number) {
  switch (view) {
    case 'visible':
      return { title: texts.visibleTitle, body: texts.visibleBody(clockText(expiresAt)) };
    case 'hidden':
      return { title: texts.hiddenTitle, body: texts.hiddenBody };
    case 'unconfirmed':
      return { title: texts.unconfirmedTitle, body: texts.unconfirmedBody };
  }
}
