import type { Notifications } from '@/device/notifications.contract';
import { pl } from '@/text/pl';

/** The server names it in its messages. */
export const PUSH_CHANNEL = 'wiadomosci';

export const ensurePushChannel = ({ setChannel }: Pick<Notifications, 'setChannel'>) =>
  setChannel({ id: PUSH_CHANNEL, name: pl.push.channelName, isUrgent: true });
