/*
 * Plays the phone's call state from the phone controls. While watching is on, each change there
 * runs tell(), which builds an event and sends it only if it differs from the last one sent.
 * Listeners stay registered when watching stops. The background service is no more than the texts
 * handed to showOngoing, and null ends it.
 */
import { Listeners } from '@/frame/state/Listeners';
import type { CallEvent, CallState } from './callState.contract';
import { askPermission } from './phone/askPermission';
import {
  changePhoneControls,
  failWhen,
  isAbsent,
  phoneControls,
  subscribePhoneControls,
} from './phone/controls';
import { showOngoing } from './phone/ongoing';

const listeners = new Listeners<[CallEvent]>();
let unsubscribe: (() => void) | null = null;
/**
 * The last state sent, as JSON. It leaves out mono, whose new value each time would make every
 * event look like a change.
 */
let told = '';

function tell() {
  const { call, callPermission } = phoneControls();
  const isGranted = callPermission === 'granted';
  // With the permission, a messenger call gives line "idle" and messenger true; without it the
  // line is "unknown", but messenger is still true.
  const state = {
    line: isGranted ? (call === 'telephone' ? 'offhook' : 'idle') : 'unknown',
    messenger: call === 'messenger',
    permission: isGranted ? 'granted' : 'denied',
  } as const;
  if (told === JSON.stringify(state)) return;
  told = JSON.stringify(state);
  listeners.call({ ...state, mono: performance.now() });
}

// The service ends with the app.
showOngoing(null);

export const callState = {
  isPresent: () => !isAbsent('CallState'),
  startWatching: async () => {
    failWhen('callState');
    // Forgetting the last state makes the tell() below send an event even if nothing has changed
    // since.
    told = '';
    // A second start keeps the first subscription, so one stop is enough.
    unsubscribe ??= subscribePhoneControls(tell);
    tell();
  },
  stopWatching: async () => {
    unsubscribe?.();
    unsubscribe = null;
  },
  onChange: listeners.add,
  startService: async (texts) => {
    if (isAbsent('CallState')) throw new Error('This build has no background service');
    failWhen('backgroundService');
    showOngoing(texts);
  },
  updateService: async (texts) => showOngoing(texts),
  stopService: async () => showOngoing(null),
  hasPermission: async () => phoneControls().callPermission === 'granted',
  requestPermission: async () => {
    if (phoneControls().callPermission === 'asks') {
      const isAllowed = await askPermission('Zezwolić aplikacji Tavelin na odczyt stanu telefonu?');
      changePhoneControls({ callPermission: isAllowed ? 'granted' : 'refused' });
    }
    return phoneControls().callPermission === 'granted';
  },
} satisfies CallState;
