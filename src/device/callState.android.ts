/*
 * Connects the app to the native CallState module, which reports calls and keeps the background
 * service. The module is looked up at first use and then remembered. Where a build lacks it,
 * watching, updating and stopping quietly do nothing, while startService throws. The permission to
 * read the telephone line is asked through React Native, without the module.
 */
import { requireOptionalNativeModule } from 'expo';
import { AppRegistry, PermissionsAndroid } from 'react-native';
import type { CallEvent, CallState, OngoingTexts } from './callState.contract';

/**
 * The order is that of the native function's arguments. All five are strings, so the compiler
 * wouldn't notice two that were swapped.
 */
type Texts = [
  title: string,
  body: string,
  publicTitle: string,
  publicBody: string,
  channel: string,
];

/** In modules/call-state. */
interface CallStateModule {
  startWatching(): Promise<void>;
  stopWatching(): Promise<void>;
  addListener(event: 'onChange', listener: (event: CallEvent) => void): { remove(): void };
  startService(...texts: Texts): Promise<void>;
  updateService(...texts: Texts): Promise<void>;
  stopService(): Promise<void>;
}

/**
 * Undefined before the first lookup, null once the lookup has found no module.
 */
let found: CallStateModule | null | undefined;

function nativeModule() {
  if (found === undefined) {
    found = requireOptionalNativeModule<CallStateModule>('CallState');
    // The app's timers run in the background only as long as such a task does; the module ends it.
    AppRegistry.registerHeadlessTask('CallState', () => () => new Promise(() => undefined));
  }
  return found;
}

const textsOf = (texts: OngoingTexts): Texts => [
  texts.title,
  texts.body,
  texts.publicTitle,
  texts.publicBody,
  texts.channelName,
];

const { READ_PHONE_STATE } = PermissionsAndroid.PERMISSIONS;

export const callState = {
  isPresent: () => nativeModule() !== null,
  startWatching: async () => nativeModule()?.startWatching(),
  stopWatching: async () => nativeModule()?.stopWatching(),
  onChange: (listener) => {
    const subscription = nativeModule()?.addListener('onChange', listener);
    // Without the module there is no subscription, and the returned function does nothing.
    return () => subscription?.remove();
  },
  startService: async (texts) => {
    const module = nativeModule();
    if (!module) throw new Error('This build has no background service');
    await module.startService(...textsOf(texts));
  },
  updateService: async (texts) => nativeModule()?.updateService(...textsOf(texts)),
  stopService: async () => nativeModule()?.stopService(),
  hasPermission: () => PermissionsAndroid.check(READ_PHONE_STATE),
  requestPermission: async () =>
    (await PermissionsAndroid.request(READ_PHONE_STATE)) === PermissionsAndroid.RESULTS.GRANTED,
} satisfies CallState;
