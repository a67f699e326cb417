/*
 * Forwards each call to the optional native speech module, looked up once at first use. Without
 * it, the calls resolve to undefined instead of failing, so callers learn of its absence from
 * `isPresent`.
 */
import { requireOptionalNativeModule } from 'expo';
import type { Speech, SpeechEventName } from './speech.contract';

/** In modules/speech. */
interface SpeechModule {
  status(): Promise<unknown>;
  speak(chunks: string[], index: number, rate: number): Promise<unknown>;
  stop(): Promise<unknown>;
  openVoiceSettings(): Promise<unknown>;
  addListener(event: SpeechEventName, handler: (payload: unknown) => void): unknown;
}

/**
 * Undefined means not looked for yet; null means looked for and absent, which `isPresent` relies
 * on.
 */
let found: SpeechModule | null | undefined;

function nativeModule() {
  if (found === undefined) found = requireOptionalNativeModule<SpeechModule>('Speech');
  return found;
}

export const speech = {
  isPresent: () => nativeModule() !== null,
  status: async () => nativeModule()?.status(),
  speak: async (chunks, index, rate) => nativeModule()?.speak(chunks, index, rate),
  stop: async () => nativeModule()?.stop(),
  openVoiceSettings: async () => nativeModule()?.openVoiceSettings(),
  subscribe: (event, handler) => {
    // A subscription made without the module is dropped silently, and none can be ended from here.
    nativeModule()?.addListener(event, handler);
  },
} satisfies Speech;
