import type { NotificationRequest, NotificationResponse } from '@/device/notifications.contract';
import type { ModuleFlagState } from '@/frame/config/moduleFlagState';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { isPushId, type PushTap } from '@/push/pushKinds';
import {
  ACTION_LISTEN,
  ACTION_READ,
  ACTION_SNOOZE,
  isEngineId,
} from '@/reminders/planning/notificationItem';
import { pushRoute } from './pushRoute';
import { isReminderResponse, type RouteContext, reminderRoute, responseKey } from './reminderRoute';
import type { Route } from './route';

interface TapRouterOptions extends Omit<RouteContext, 'isOn'> {
  isLocked: () => boolean;
  snooze: (response: NotificationResponse) => Promise<unknown>;
  dismiss: (identifier: string) => Promise<unknown>;
  /** Null when the message is not meant for this phone, or no longer true. */
  pushTapped: (request: NotificationRequest) => Promise<PushTap | null>;
}

const REMEMBERED = 50;

/**
 * Opens the screen that a tapped notification is about, as soon as that can be: once it is known
 * which features there are, the app has a screen to show and is unlocked. Of several taps that wait
 * the last one counts.
 */
export class TapRouter {
  private stateOf: (key: ModuleKey) => ModuleFlagState = () => 'unknown';
  private open: ((route: Route) => void) | null = null;
  private waiting: Route | null = null;
  /** Taken up again when more is known of the features. */
  private held: (() => Promise<void>) | null = null;
  private heldPush: PushTap | null = null;
  /** The phone may deliver the tap that started the app once more. */
  private recentKeys: string[] = [];
  /** Whatever was tapped before a reset of the app lock is nobody's business after it. */
  private resets = 0;

  constructor(private readonly options: TapRouterOptions) {}

  async handle(response: NotificationResponse): Promise<void> {
    const { options, resets } = this;
    const { request } = response.notification;
    const isCurrent = () => resets === this.resets;
    try {
      if (isPushId(request.identifier)) {
        const tap = await options.pushTapped(request);
        if (tap && isCurrent()) this.routePush(tap);
      } else if (response.actionIdentifier === ACTION_SNOOZE) {
        await options.snooze(response);
      } else {
        await this.routeReminder(response, isCurrent);
        await this.dismissRead(response);
      }
    } catch {
      // The tap opens the app, and nothing more.
    }
  }

  /** Tells of features that came or went; resolves when the tap that waited for it is dealt with. */
  async setFeatures(stateOf: (key: ModuleKey) => ModuleFlagState): Promise<void> {
    this.stateOf = stateOf;
    if (this.heldPush) this.routePush(this.heldPush);
    const { held } = this;
    this.held = null;
    await held?.().catch(() => undefined);
  }

  /** Null while the app has no screens yet. */
  setOpen(open: ((route: Route) => void) | null) {
    this.open = open;
    this.openWaiting();
  }

  readonly openWaiting = () => {
    const { waiting, open, options } = this;
    if (!waiting || !open || options.isLocked()) return;
    this.waiting = null;
    open(waiting);
  };

  readonly dropWaiting = () => {
    this.resets += 1;
    this.waiting = null;
    this.heldPush = null;
  };

  private readonly isOn = (key: ModuleKey) => this.stateOf(key) === 'enabled';

  private navigate(route: Route) {
    this.waiting = route;
    this.openWaiting();
  }

  private async routeReminder(response: NotificationResponse, isCurrent: () => boolean) {
    const key = responseKey(response);
    if (!isReminderResponse(response) || this.recentKeys.includes(key)) return;
    const state = this.stateOf('reminders');
    if (state === 'unknown') {
      this.held = () => this.routeReminder(response, isCurrent);
      return;
    }
    this.held = null;
    this.recentKeys = [...this.recentKeys, key].slice(-REMEMBERED);
    if (state === 'disabled') return;
    const route = await reminderRoute(response, { ...this.options, isOn: this.isOn });
    if (route && isCurrent()) this.navigate(route);
  }

  private routePush(tap: PushTap) {
    const isUnknown = (key: ModuleKey) => this.stateOf(key) === 'unknown';
    this.heldPush = isUnknown('accounts') || isUnknown('presence') ? tap : null;
    if (this.heldPush) return;
    const route = pushRoute(tap, this.isOn);
    if (route) this.navigate(route);
  }

  /** A tap on a notification takes it away; its buttons leave that to the app. */
  private async dismissRead({ actionIdentifier, notification }: NotificationResponse) {
    const { identifier } = notification.request;
    const isRead = actionIdentifier === ACTION_READ || actionIdentifier === ACTION_LISTEN;
    if (isRead && isEngineId(identifier)) await this.options.dismiss(identifier);
  }
}
