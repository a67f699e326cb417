import { Listeners } from '../../frame/state/Listeners';

/**
 * The browser has no phone around the app. What a person or a test sets about that phone lives
 * here, in the browser's storage: it survives a reload as a phone's state survives a restart of
 * the app, and the page that shows the phone reads and writes the same record.
 */
export interface PhoneControls {
  appState: 'active' | 'inactive' | 'background';
  fontScale: number;
  hasScreenReader: boolean;
  /** The installed version; null when the phone can't tell it. */
  appVersion: string | null;
  osVersion: string | null;
  /** Where the phone is, by the name of a time zone; null where the computer is. */
  timeZone: string | null;
  /** How far the phone's clocks run ahead of the computer's, apart from each other. */
  wallClockAheadMs: number;
  monotonicClockAheadMs: number;
  hasServer: boolean;
  /** Address schemes that no app on the phone opens, such as "tel". */
  unopenedSchemes: string[];
  biometrics: 'available' | 'notEnrolled' | 'unsupported';
  notificationPermission: 'asks' | 'refusedOnce' | 'granted' | 'refused';
  locationPermission: 'asks' | 'granted' | 'refused';
  /** To see whether a telephone call is on. */
  callPermission: 'asks' | 'granted' | 'refused';
  call: 'none' | 'telephone' | 'messenger';
  /** Where the phone is. */
  place: keyof typeof PLACES;
  /** How long ago the phone last knew where it is; null when it never did. */
  lastPositionAgeMs: number | null;
  /** How long it takes to find that out anew. */
  positionTakesMs: number;
  /** The app's entries in the phone's launcher. */
  launcherIcon: 'default' | 'discreet' | 'both' | 'none';
  /** The Polish voice of the phone's speech engine, if it has either. */
  voice: 'local' | 'unknown_local' | 'network' | 'none' | 'noEngine';
  /** What comes between the app and the loudspeaker. */
  sound: 'free' | 'unplugged' | 'taken';
  /** Native modules that this build of the app lacks. */
  absentModules: NativeModule[];
  failing: PhoneFault[];
}

export const PLACES = {
  Warszawa: { latitude: 52.2297, longitude: 21.0122 },
  Żyrardów: { latitude: 52.0488, longitude: 20.4459 },
  Suwałki: { latitude: 54.1118, longitude: 22.9309 },
};

export const NATIVE_MODULES = [
  'SecureScreen',
  'LauncherIcon',
  'Gallery',
  'Speech',
  'CallState',
] as const;

type NativeModule = (typeof NATIVE_MODULES)[number];

export const PHONE_FAULTS = [
  'databaseOpen',
  'databaseRead',
  'databaseWrite',
  'secureRead',
  'secureWrite',
  'secureDelete',
  'fonts',
  'share',
  'activity',
  'secureScreen',
  'launcherIconRead',
  'launcherIconChange',
  'notificationSchedule',
  'notificationList',
  'notificationDismiss',
  'pushToken',
  'gallery',
  'speech',
  'position',
  'callState',
  'backgroundService',
] as const;

type PhoneFault = (typeof PHONE_FAULTS)[number];

const CONTROLS_KEY = 'phone:controls';

const DEFAULT_CONTROLS: PhoneControls = {
  appState: 'active',
  fontScale: 1,
  hasScreenReader: false,
  appVersion: '1.0.0',
  osVersion: '35',
  timeZone: null,
  wallClockAheadMs: 0,
  monotonicClockAheadMs: 0,
  hasServer: true,
  unopenedSchemes: [],
  biometrics: 'available',
  notificationPermission: 'asks',
  locationPermission: 'asks',
  callPermission: 'asks',
  call: 'none',
  place: 'Warszawa',
  lastPositionAgeMs: 5 * 60_000,
  positionTakesMs: 0,
  launcherIcon: 'default',
  voice: 'local',
  sound: 'free',
  absentModules: [],
  failing: [],
};

function read(stored = localStorage.getItem(CONTROLS_KEY)): PhoneControls {
  return stored ? { ...DEFAULT_CONTROLS, ...JSON.parse(stored) } : DEFAULT_CONTROLS;
}

let current = read();
const listeners = new Listeners();

function show(controls: PhoneControls) {
  current = controls;
  listeners.call();
}

// Each change as it was, even when the next has been stored already: leaving the app for a moment
// is still leaving it.
window.addEventListener('storage', (event) => {
  if (event.key === CONTROLS_KEY || event.key === null) show(read(event.newValue));
});

export function phoneControls(): PhoneControls {
  return current;
}

export function changePhoneControls(changes: Partial<PhoneControls>) {
  const changed = { ...current, ...changes };
  localStorage.setItem(CONTROLS_KEY, JSON.stringify(changed));
  show(changed);
}

export const subscribePhoneControls = listeners.add;

export function isAbsent(module: NativeModule): boolean {
  return current.absentModules.includes(module);
}

export function failWhen(fault: PhoneFault) {
  if (current.failing.includes(fault)) throw new Error(`The phone's ${fault} fails`);
}
