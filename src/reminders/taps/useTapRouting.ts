/*
 * Connects one TapRouter to the running app, passing it the taps, the feature flags, the lock's
 * events and the function that opens screens. The effects run independently, so a tap may arrive
 * before the flags or the navigation are ready; the router keeps it until they are.
 */
import { useRootNavigationState } from 'expo-router';
import { useEffect, useState } from 'react';
import { isBlocking } from '@/applock/lockMachine';
import { clock } from '@/device/clock';
import { notifications } from '@/device/notifications';
import { useConfigSettled, useRemoteConfig } from '@/frame/config/ConfigProvider';
import { moduleFlagState } from '@/frame/config/moduleFlagState';
import { deviceZone } from '@/frame/time/wallClock';
import { NotificationPort } from '@/reminders/engine/NotificationPort';
import { snoozeResponse } from '@/reminders/snooze/snooze';
import { getAppLockService, getPushService, getRemindersEngine } from '@/services';
import { TapRouter } from './TapRouter';
import { useOpenRoute } from './useOpenRoute';

/** Leads from each tapped notification to its screen. */
export function useTapRouting() {
  const [taps] = useState(createTapRouter);
  const config = useRemoteConfig();
  const isSettled = useConfigSettled();
  const open = useOpenRoute();
  const isReady = useRootNavigationState()?.key !== undefined;

  useEffect(() => {
    const lock = getAppLockService();
    const undo = [lock.onUnlocked(taps.openWaiting), lock.onReset(taps.dropWaiting)];
    return () => {
      for (const step of undo) step();
    };
  }, [taps]);

  // Handing over the opener also opens a route that has been waiting for it.
  useEffect(() => taps.setOpen(isReady ? open : null), [taps, open, isReady]);

  useEffect(() => {
    taps.setFeatures((key) => moduleFlagState(config, isSettled, key));
  }, [taps, config, isSettled]);

  useEffect(() => {
    // The tap that started the app is read before it is cleared. Later ones are cleared as they
    // arrive, so that a new mount does not take up an old tap as its first.
    const first = notifications.lastResponse();
    if (first) taps.handle(first);
    notifications.clearLastResponse();
    return notifications.onResponse((response) => {
      notifications.clearLastResponse();
      taps.handle(response);
    });
  }, [taps]);
}

function createTapRouter(): TapRouter {
  const port = new NotificationPort(notifications);
  return new TapRouter({
    zone: deviceZone,
    // Asked anew at each attempt to open, since the lock may change while a route waits.
    isLocked: () => isBlocking(getAppLockService().getSnapshot().status),
    findReminder: async (id) => {
      const { defs } = await getRemindersEngine().snapshot();
      return defs.find((def) => def.id === id) ?? null;
    },
    snooze: (response) => snoozeResponse(port, response, clock.now(), deviceZone),
    dismiss: notifications.dismiss,
    pushTapped: (request) => getPushService().tapped(request),
  });
}
