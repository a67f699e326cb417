/*
 * Renders nothing: it mounts an AutoStatusController while the accounts and presence modules are
 * both available, and disposes it when either goes. The controller is built once per mount, so a
 * changed flag reaches it through a ref and a call to evaluate.
 */
import { useEffect, useRef } from 'react';
import { appState } from '@/device/appState';
import { callState } from '@/device/callState';
import { clock } from '@/device/clock';
import {
  useConfigSettled,
  useModuleAvailable,
  useRemoteConfig,
} from '@/frame/config/ConfigProvider';
import { moduleFlagState } from '@/frame/config/moduleFlagState';
import { onForeground } from '@/frame/state/onForeground';
import { getPresenceService } from '@/services';
import { AutoStatusController } from './AutoStatusController';
import { inOrder } from './inOrder';

/** Hides the member from others while they are on the phone, if they wish. */
export function AutoStatusRuntime() {
  const accounts = useModuleAvailable('accounts');
  const presence = useModuleAvailable('presence');
  return accounts && presence ? <Controller /> : null;
}

function Controller() {
  const flag = moduleFlagState(useRemoteConfig(), useConfigSettled(), 'presence_auto');
  // The controller is built on mount only, so a flag passed by value would stay at its first
  // state.
  const latestFlag = useRef(flag);
  const controller = useRef<AutoStatusController | null>(null);

  useEffect(() => {
    const service = getPresenceService();
    const made = new AutoStatusController({
      presence: service,
      phone: inOrder(callState),
      monotonicNow: clock.monotonicNow,
      foreground: appState,
      flag: () => latestFlag.current,
    });
    controller.current = made;
    checkOwn();
    const unsubscribe = onForeground(checkOwn);
    return () => {
      unsubscribe();
      made.dispose();
    };
  }, []);

  useEffect(() => {
    // Written before evaluate, which decides by what this ref holds.
    latestFlag.current = flag;
    controller.current?.evaluate();
  }, [flag]);
  return null;
}

/** What this phone has switched on may have gone on without it. */
async function checkOwn() {
  const service = getPresenceService();
  // A null here leaves this phone nothing of its own to follow, so the server isn't asked.
  if ((await service.localGeneration()) === null) return;
  if (service.getSnapshot().status !== 'ready') await service.refreshOwn();
}
