import type { NotificationPermission, Notifications } from '@/device/notifications.contract';
import type { PushToken } from '@/device/pushToken.contract';
import type { PushProblem } from './PushStatus';
import { ensurePushChannel } from './pushChannel';

type PushNotifications = Pick<
  Notifications,
  'presented' | 'dismiss' | 'setChannel' | 'permission' | 'requestPermission'
>;

/** What push needs of the phone: its leave to show notifications, and its address. */
export class PushPhone {
  constructor(
    private readonly notifications: PushNotifications,
    private readonly pushToken: PushToken,
  ) {}

  /** Only for a phone that is registered, or about to be: reading the token may make one. */
  async token(): Promise<string | null> {
    const token = await this.pushToken.read().catch(() => null);
    return isToken(token) ? token : null;
  }

  /** For a member who has just asked for messages. */
  async askForToken(): Promise<{ token: string } | { problem: PushProblem }> {
    const granted =
      (await this.permission()) === 'granted' || (await this.requestPermission()) === 'granted';
    if (!granted) return { problem: 'denied' };
    await ensurePushChannel(this.notifications).catch(() => undefined);
    const token = await this.token();
    return token === null ? { problem: 'unavailable' } : { token };
  }

  onTokenChange(listener: (token: string) => void): () => void {
    return this.pushToken.onChange((token) => {
      if (isToken(token)) listener(token);
    });
  }

  async permission(): Promise<NotificationPermission> {
    return this.notifications.permission().catch(() => 'denied');
  }

  async requestPermission(): Promise<NotificationPermission> {
    // Without a channel some phones don't even ask.
    await ensurePushChannel(this.notifications).catch(() => undefined);
    return this.notifications.requestPermission().catch(() => 'denied');
  }
}

const isToken = (token: unknown): token is string => typeof token === 'string' && token !== '';
