import { showPlatformAlert } from '@/device/alert';
import type { ShowPlatformAlert } from '@/device/alert.contract';

/** Holds alerts back while the app lock covers the screen. */
export interface AlertGate {
  isBlocked(): boolean;
}

export const DEFERRED_ALERTS_MAX = 5;

let gate: AlertGate | null = null;
let deferred: Parameters<ShowPlatformAlert>[] = [];

export const showAlert: ShowPlatformAlert = (...alert) => {
  if (gate?.isBlocked()) {
    deferred = [...deferred, alert].slice(-DEFERRED_ALERTS_MAX);
  } else {
    showPlatformAlert(...alert);
  }
};

/** Without a gate nobody would show the waiting alerts any more, so null drops them. */
export function setAlertGate(next: AlertGate | null) {
  gate = next;
  if (!next) dropDeferredAlerts();
}

export function flushDeferredAlerts() {
  const alerts = deferred;
  deferred = [];
  for (const alert of alerts) showPlatformAlert(...alert);
}

export function dropDeferredAlerts() {
  deferred = [];
}
