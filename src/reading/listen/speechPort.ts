import type { Speech, SpeechEventName } from '@/device/speech.contract';
import { readEvent, readStatus, type SpeechEvent, type SpeechStatus } from './speechEvents';

/** The run that began, or why none did. */
type SpeakAnswer = { session: number } | { failure: 'focus_denied' | 'start_failed' };

/** The phone's speech as reading aloud uses it: nothing here ever throws. */
export interface SpeechPort {
  /** Null where this build of the app can't speak at all. */
  status(): Promise<SpeechStatus | null>;
  speak(chunks: string[], index: number, rate: number): Promise<SpeakAnswer>;
  stop(): Promise<void>;
  openVoiceSettings(): Promise<boolean>;
  subscribe(handler: (event: SpeechEvent) => void): void;
}

export function createSpeechPort(speech: Speech): SpeechPort {
  return {
    status: async () =>
      speech.isPresent() ? readStatus(await speech.status().catch(() => null)) : null,
    async speak(chunks, index, rate) {
      try {
        const session = await speech.speak(chunks, index, rate);
        return typeof session === 'number' ? { session } : { failure: 'start_failed' };
      } catch (error) {
        return { failure: wasFocusDenied(error) ? 'focus_denied' : 'start_failed' };
      }
    },
    async stop() {
      await speech.stop().catch(() => undefined);
    },
    openVoiceSettings: async () => (await speech.openVoiceSettings().catch(() => false)) === true,
    subscribe(handler) {
      for (const name of Object.keys(readEvent) as SpeechEventName[]) {
        speech.subscribe(name, (payload) => {
          const event = readEvent[name](payload);
          if (event) handler(event);
        });
      }
    },
  };
}

/** A call or another recording has the phone's sound. */
function wasFocusDenied(error: unknown): boolean {
  return error instanceof Object && 'code' in error && error.code === 'focus_denied';
}
