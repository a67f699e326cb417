import { closeAlerts, showPlatformAlert } from '@/device/alert';
import type { ShowPlatformAlert } from '@/device/alert.contract';
import { appState } from '@/device/appState';
import { clock } from '@/device/clock';
import { onForeground } from '@/frame/state/onForeground';
import { countPress } from './doubleTap';
import { notePress } from './reveal';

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

let areAbandoned = false;

/** Nobody shall answer any question that has been raised, neither the open nor the waiting ones. */
export function abandonAlerts() {
  dropDeferredAlerts();
  areAbandoned = true;
  closeAlerts();
  areAbandoned = false;
}

/** An answer counts only once there was time to read; until then nothing closes the question. */
const show: ShowPlatformAlert = (...alert) => {
  const [title, message, buttons = [{ text: 'OK' }], options] = alert;
  let shownAt = Number.POSITIVE_INFINITY;
  const onceRead = (answer?: () => void) => () => {
    // The phone has closed it already.
    if (!areAbandoned && clock.monotonicNow() - shownAt < UNREAD_MS) show(...alert);
    else {
      countPress(null);
      notePress();
      answer?.();
    }
  };
  showPlatformAlert(
    title,
    message,
    buttons.map((button) => ({ ...button, onPress: onceRead(button.onPress) })),
    {
      ...options,
      idleMs: UNREAD_MS,
      onDismiss: onceRead(options?.onDismiss),
      onShow: () => {
        shownAt = clock.monotonicNow();
      },
    },
  );
};
