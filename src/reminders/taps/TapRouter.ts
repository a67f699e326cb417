import type { NotificationRequest, NotificationResponse } from '@/device/notifications.contract';
import type { ModuleFlagState } from '@/frame/config/moduleFlagState';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { once } from '@/frame/state/once';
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

/** What somebody tapped; the later one has the higher number. */
interface Tap {
  number: number;
  /** Null when it leads nowhere, "later" while too little is known of the features. */
  findRoute: () => Promise<Route | null | 'later'>;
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
  private held: Tap | null = null;
  /** The phone may deliver the tap that started the app once more. */
  private recentKeys: string[] = [];
  private taps = 0;
  /** Up to this one no tap counts any more: a later one leads somewhere, or the lock was reset. */
  private lastSettled = 0;
  private underway = 0;

  constructor(private readonly options: TapRouterOptions) {}

  async handle(response: NotificationResponse): Promise<void> {
    const { request } = response.notification;
    try {
      if (isPushId(request.identifier)) {
        await this.follow(this.tapOn(this.findPushRoute(request)));
      } else if (response.actionIdentifier === ACTION_SNOOZE) {
        await this.options.snooze(response);
      } else {
        await this.follow(this.tapOn(() => this.findReminderRoute(response)));
        await this.dismissRead(response);
      }
    } catch {
      // The tap opens the app, and nothing more.
    }
  }

  /** Tells of features that came or went; resolves when the tap that waited for it is dealt with. */
  async setFeatures(stateOf: (key: ModuleKey) => ModuleFlagState): Promise<void> {
    this.stateOf = stateOf;
    const { held } = this;
    this.held = null;
    if (held) await this.follow(held).catch(() => undefined);
  }

  /** Null while the app has no screens yet. */
  setOpen(open: ((route: Route) => void) | null) {
    this.open = open;
    this.openWaiting();
  }

  readonly openWaiting = () => {
    const { waiting, open, options, underway } = this;
    // A later tap may be about to lead elsewhere.
    if (!waiting || !open || underway > 0 || options.isLocked()) return;
    this.waiting = null;
    open(waiting);
  };

  /** Whatever was tapped before a reset of the app lock is nobody's business after it. */
  readonly dropWaiting = () => {
    this.lastSettled = this.taps;
    this.waiting = null;
  };

  private readonly isOn = (key: ModuleKey) => this.stateOf(key) === 'enabled';

  private tapOn(findRoute: Tap['findRoute']): Tap {
    this.taps += 1;
    return { number: this.taps, findRoute };
  }

  private async follow(tap: Tap) {
    this.underway += 1;
    try {
      const route = await tap.findRoute();
      if (!route || tap.number <= this.lastSettled) return;
      if (route === 'later') {
        if (tap.number > (this.held?.number ?? 0)) this.held = tap;
        return;
      }
      this.lastSettled = tap.number;
      this.waiting = route;
    } finally {
      this.underway -= 1;
      this.openWaiting();
    }
  }

  private async findReminderRoute(response: NotificationResponse) {
    const key = responseKey(response);
    if (!isReminderResponse(response) || this.recentKeys.includes(key)) return null;
    const state = this.stateOf('reminders');
    if (state === 'unknown') return 'later';
    this.recentKeys = [...this.recentKeys, key].slice(-REMEMBERED);
    if (state === 'disabled') return null;
    return reminderRoute(response, { ...this.options, isOn: this.isOn });
  }

  private findPushRoute(request: NotificationRequest): Tap['findRoute'] {
    const validated = once(() => this.options.pushTapped(request));
    return async () => {
      const push = await validated();
      if (!push) return null;
      const isUnknown = (key: ModuleKey) => this.stateOf(key) === 'unknown';
      return isUnknown('accounts') || isUnknown('presence') ? 'later' : pushRoute(push, this.isOn);
    };
  }

  /** A tap on a notification takes it away; its buttons leave that to the app. */
  private async dismissRead({ actionIdentifier, notification }: NotificationResponse) {
    const { identifier } = notification.request;
    const isRead = actionIdentifier === ACTION_READ || actionIdentifier === ACTION_LISTEN;
    if (isRead && isEngineId(identifier)) await this.options.dismiss(identifier);
  }
}
