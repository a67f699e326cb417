import { Listeners } from '@/frame/state/Listeners';
import { failWhen } from './phone/controls';
import { changeTray, subscribeTray, tray } from './phone/tray';
import type { PushToken } from './pushToken.contract';

const changed = new Listeners<[unknown]>();
let last = tray().pushToken.value;

subscribeTray(() => {
  const { value } = tray().pushToken;
  if (value === last) return;
  last = value;
  changed.call(value);
});

/** A browser has no address for the server's messages: the page that shows the phone sends them. */
export const pushToken = {
  read: async () => {
    failWhen('pushToken');
    const { value, timesRead } = tray().pushToken;
    changeTray(() => ({ pushToken: { value, timesRead: timesRead + 1 } }));
    changed.call(value);
    return value;
  },
  onChange: changed.add,
} satisfies PushToken;
