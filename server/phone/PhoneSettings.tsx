/*
 * Draws the controls of the simulated phone from one table, SETTINGS. Each entry has either oneOf,
 * shown as a select, or anyOf, shown as a group of checkboxes. Current values come from the store
 * of phone controls, and each change goes back there through changeOf; the components keep no copy
 * of their own. The table is typed over the keys of PhoneControls, so a new control does not
 * compile until it has an entry here.
 */
import { useSyncExternalStore } from 'react';
import {
  changePhoneControls,
  NATIVE_MODULES,
  PHONE_FAULTS,
  type PhoneControls,
  phoneControls,
  subscribePhoneControls,
} from '../../src/device/phone/controls';
import { SECURE_WINDOW_KEY, secureWindow } from '../../src/device/phone/secureWindow';
import { isAlone } from './isAlone';
import { useStoredText } from './storedText';

/**
 * In milliseconds, like the controls that are built from it.
 */
const MINUTE = 60_000;
/**
 * Offsets in milliseconds, shared by the wall clock and the monotonic clock, which can be set
 * apart from each other. Ahead is positive and behind negative: 30 seconds ahead is 30000, 1 hour
 * behind is -3600000.
 */
const AHEAD = {
  'in step': 0,
  '30 seconds ahead': MINUTE / 2,
  '5 minutes ahead': 5 * MINUTE,
  '1 hour ahead': 60 * MINUTE,
  '1 day ahead': 24 * 60 * MINUTE,
  '1 hour behind': -60 * MINUTE,
};

/**
 * Controls that hold a list get anyOf, all others oneOf. The square brackets stop the type from
 * being split over a union: without them a control of string or null would need a table of only
 * strings or only nulls, and one that mixes "1.0.0" with null would not fit.
 */
type Setting<Value> = [Value] extends [readonly (infer Item)[]]
  ? { label: string; anyOf: readonly Item[] }
  : { label: string; oneOf: Record<string, Value> };

/** One line for each control of the phone, in the order in which they are shown. */
const SETTINGS: { [Name in keyof PhoneControls]: Setting<PhoneControls[Name]> } = {
  appState: {
    label: 'The app is',
    oneOf: { 'in front': 'active', 'half covered': 'inactive', 'in the background': 'background' },
  },
  fontScale: { label: 'Text size', oneOf: { normal: 1, '1.3 ×': 1.3, '1.6 ×': 1.6, '2 ×': 2 } },
  hasScreenReader: { label: 'Screen reader', oneOf: { off: false, on: true } },
  biometrics: {
    label: 'Biometrics',
    oneOf: { ready: 'available', 'not set up': 'notEnrolled', missing: 'unsupported' },
  },
  notificationPermission: {
    label: 'Notifications',
    oneOf: {
      'the phone asks': 'asks',
      'refused once': 'refusedOnce',
      allowed: 'granted',
      'refused for good': 'refused',
    },
  },
  locationPermission: {
    label: 'Location',
    oneOf: { 'the phone asks': 'asks', allowed: 'granted', refused: 'refused' },
  },
  callPermission: {
    label: 'Reading whether a call is on',
    oneOf: { 'the phone asks': 'asks', allowed: 'granted', refused: 'refused' },
  },
  call: {
    label: 'On the line',
    oneOf: { nobody: 'none', 'by telephone': 'telephone', 'in a messenger': 'messenger' },
  },
  place: {
    label: 'The phone is in',
    oneOf: { Warszawa: 'Warszawa', Żyrardów: 'Żyrardów', Suwałki: 'Suwałki' },
  },
  lastPositionAgeMs: {
    label: 'It knew its place',
    oneOf: { '5 minutes ago': 5 * MINUTE, '11 minutes ago': 11 * MINUTE, never: null },
  },
  positionTakesMs: {
    label: 'It finds its place',
    oneOf: { 'at once': 0, 'after 3 seconds': 3000, 'after 16 seconds': 16_000 },
  },
  launcherIcon: {
    label: 'Icon in the launcher',
    oneOf: { Tavelin: 'default', discreet: 'discreet', both: 'both', none: 'none' },
  },
  voice: {
    label: 'Polish voice',
    oneOf: {
      'on the phone': 'local',
      'perhaps on the phone': 'unknown_local',
      'only online': 'network',
      none: 'none',
      'no speech engine': 'noEngine',
    },
  },
  sound: {
    label: 'Sound',
    oneOf: {
      free: 'free',
      'headphones pulled out': 'unplugged',
      'taken by another app': 'taken',
    },
  },
  appVersion: {
    label: 'Version of the app',
    oneOf: { '1.0.0': '1.0.0', '0.9.0': '0.9.0', '2.0.0': '2.0.0', unknown: null },
  },
  osVersion: {
    label: 'Version of Android',
    oneOf: { 'API 35': '35', 'API 29': '29', unknown: null },
  },
  timeZone: {
    label: 'Time zone',
    oneOf: {
      'where this computer is': null,
      Warsaw: 'Europe/Warsaw',
      London: 'Europe/London',
      'New York': 'America/New_York',
      Tokyo: 'Asia/Tokyo',
    },
  },
  wallClockAheadMs: { label: 'Clock', oneOf: AHEAD },
  monotonicClockAheadMs: { label: 'Time since the start', oneOf: AHEAD },
  hasServer: { label: 'Server', oneOf: { known: true, 'no address': false } },
  unopenedSchemes: {
    label: 'No app opens',
    anyOf: ['tel', 'sms', 'mailto', 'https', 'tg', 'geo'],
  },
  absentModules: { label: 'Missing from the build', anyOf: NATIVE_MODULES },
  failing: { label: 'Fails', anyOf: PHONE_FAULTS },
};

/**
 * Object.entries loses the link between a name and the type of its setting, so the cast restores
 * what is needed below. The entries keep the order in which the table is written. Both passes in
 * PhoneSettings go over this same list, each skipping the kind that the other shows.
 */
const settings = Object.entries(SETTINGS) as [
  keyof PhoneControls,
  Setting<unknown> | Setting<readonly string[]>,
][];

/**
 * Takes the name first and returns the handler for that control. The new value is unknown to the
 * compiler, so its type rests on the options in SETTINGS being right.
 */
const changeOf = (name: keyof PhoneControls) => (changed: unknown) =>
  changePhoneControls({ [name]: changed });

export function PhoneSettings() {
  // React compares snapshots by identity, so phoneControls has to return the same object until
  // something changes; a new one on each call would make the component render without end.
  const controls = useSyncExternalStore(subscribePhoneControls, phoneControls);
  return (
    <section>
      <h2>Phone</h2>
      <WindowState />
      <div className="settings">
        {settings.map(([name, setting]) =>
          'oneOf' in setting ? (
            <OneOf key={name} {...setting} value={controls[name]} onChange={changeOf(name)} />
          ) : null,
        )}
      </div>
      <details open={isAlone}>
        <summary>What the phone lacks or fails at</summary>
        {settings.map(([name, setting]) =>
          'anyOf' in setting ? (
            <AnyOf
              key={name}
              {...setting}
              value={controls[name] as string[]}
              onChange={changeOf(name)}
            />
          ) : null,
        )}
      </details>
    </section>
  );
}

function WindowState() {
  // Called to render again on a change; the state itself is read by secureWindow.
  useStoredText(SECURE_WINDOW_KEY);
  // isSecure is tested first, as it covers both screenshots and recent apps. isRecentsHidden
  // matters only when it is false.
  const { isSecure, isRecentsHidden } = secureWindow();
  return (
    <p role="status">
      {isSecure
        ? 'Screenshots and the list of recent apps show nothing of the app.'
        : isRecentsHidden
          ? 'The list of recent apps shows nothing of the app; screenshots do.'
          : 'Screenshots and the list of recent apps show the app.'}
    </p>
  );
}

interface OneOfProps {
  label: string;
  /**
   * From the label that is shown to the value that is stored.
   */
  oneOf: Record<string, unknown>;
  value: unknown;
  onChange: (value: unknown) => void;
}

/**
 * A select can carry only strings, so the labels serve as its options and are turned back into
 * values on change. That is how null, numbers and booleans come through unharmed: "never" gives
 * null, not the text "null".
 */
function OneOf({ label, oneOf, value, onChange }: OneOfProps) {
  // Looks up the label by strict equality: 660000 finds "11 minutes ago". A value outside the
  // table, say a text size of 1.5, finds none; an extra option then shows it as "1.5", and goes
  // away once a listed one is chosen.
  const chosen = Object.keys(oneOf).find((name) => oneOf[name] === value);
  return (
    <label>
      {label}
      <select
        // Without this the chosen option would be part of the name.
        aria-label={label}
        value={chosen ?? ''}
        onChange={(event) => onChange(oneOf[event.target.value])}
      >
        {chosen === undefined && <option value="">{String(value)}</option>}
        {Object.keys(oneOf).map((name) => (
          <option key={name}>{name}</option>
        ))}
      </select>
    </label>
  );
}

interface AnyOfProps {
  label: string;
  anyOf: readonly string[];
  /**
   * The items that are ticked now, in the order in which they were added.
   */
  value: string[];
  onChange: (value: string[]) => void;
}

/**
 * Each change hands over a new array and leaves the old one alone. With ["tel"], ticking sms gives
 * ["tel", "sms"], and then unticking tel gives ["sms"]. Items in value that have no checkbox here
 * are carried along.
 */
function AnyOf({ label, anyOf, value, onChange }: AnyOfProps) {
  return (
    <fieldset>
      <legend>{label}</legend>
      {anyOf.map((item) => (
        <label key={item}>
          <input
            type="checkbox"
            checked={value.includes(item)}
            onChange={(event) =>
              onChange(
                event.target.checked ? [...value, item] : value.filter((other) => other !== item),
              )
            }
          />
          {spaced(item)}
        </label>
      ))}
    </fieldset>
  );
}

/** "databaseOpen" reads "database open". */
const spaced = (name: string) =>
  name.replace(/(?<=[a-z])[A-Z]/g, (capital) => ` ${capital.toLowerCase()}`);
