import { showPlatformAlert } from '@/device/alert';
import type { ShowPlatformAlert } from '@/device/alert.contract';
import { appState } from '@/device/appState';
import { clock } from '@/device/clock';
import { onForeground } from '@/frame/state/onForeground';

/** Holds alerts back while the app lock covers the screen. */
interface AlertGate {
  isBlocked(): boolean;
}

const DEFERRED_ALERTS_MAX = 5;

/** A second tap may land on a question that has just opened under the finger, unread. */
const UNREAD_MS = 500;

let gate: AlertGate | null = null;
let deferred: Parameters<ShowPlatformAlert>[] = [];

let stopAwaitingReturn: (() => void) | null = null;

export const showAlert: ShowPlatformAlert = (...alert) => {
  if (!gate?.isBlocked() && isInFront()) return show(...alert);
  deferred = [...deferred, alert].slice(-DEFERRED_ALERTS_MAX);
  if (!isInFront()) awaitReturn();
};

/** Phones drop what an app raises behind another one. */
const isInFront = () => appState.current() === 'active';

/** Begins when there is something to show, so the lock has heard of the return before. */
function awaitReturn() {
  stopAwaitingReturn ??= onForeground(() => {
    stopAwaitingReturn?.();
    stopAwaitingReturn = null;
    if (!gate?.isBlocked()) flushDeferredAlerts();
  });
}

/** Without a gate nobody would show the waiting alerts any more, so null drops them. */
export function setAlertGate(next: AlertGate | null) {
  gate = next;
  if (!next) dropDeferredAlerts();
}

export function flushDeferredAlerts() {
  if (!isInFront()) return awaitReturn();
  const alerts = deferred;
  deferred = [];
  for (const alert of alerts) show(...alert);
}

/** To whoever asked, a question that never shows is one closed without an answer. */
export function dropDeferredAlerts() {
  const dropped = deferred;
  deferred = [];
  for (const [, , , options] of dropped) options?.onDismiss?.();
}

/** A destructive answer counts only once there was time to read; until then the question stays. */
const show: ShowPlatformAlert = (...alert) => {
  const [title, message, buttons, options] = alert;
  if (!buttons?.some(({ style }) => style === 'destructive')) return showPlatformAlert(...alert);
  let shownAt = Number.POSITIVE_INFINITY;
  const guarded = buttons.map((button) => {
    if (button.style !== 'destructive') return button;
    const onPress = () => {
      const isUnread = clock.monotonicNow() - shownAt < UNREAD_MS;
      // The phone has closed the question at the press.
      if (isUnread) show(...alert);
      else button.onPress?.();
    };
    return { ...button, idleMs: UNREAD_MS, onPress };
  });
  showPlatformAlert(title, message, guarded, {
    ...options,
    onShow: () => {
      shownAt = clock.monotonicNow();
    },
  });
};
