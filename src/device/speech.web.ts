/*
 * Plays the native speech engine in a browser: `speak` starts a numbered run, and `read` goes
 * through its chunks, reporting each and waiting for its sound. `current` holds the run that may
 * go on; replacing or clearing it is how a new `speak`, a `stop` or a change of the phone's
 * controls ends the old loop.
 */
import { otherApps } from './otherApps.web';
import { failWhen, isAbsent, phoneControls, subscribePhoneControls } from './phone/controls';
import { showSpoken } from './phone/spoken';
import { fallSilent, utter } from './phone/utter';
import type { Speech, SpeechEventName } from './speech.contract';

/**
 * One handler for each event: subscribing again replaces the one before.
 */
const handlers = new Map<SpeechEventName, (payload: unknown) => void>();
let sessions = 0;
let current: { session: number; index: number } | null = null;

// Storage outlives a reload, so a text left there by the page before is cleared.
showSpoken(null);

/** The phone's speech engine, played by the browser's voice or, without one, by the clock. */
export const speech = {
  isPresent: () => !isAbsent('Speech'),
  status: async () => {
    const { voice } = phoneControls();
    const engine = voice === 'noEngine' ? 'unavailable' : 'ok';
    return { engine, voice, online: navigator.onLine };
  },
  speak: async (chunks, index, rate) => {
    // Refused before `silence()`, so a refusal leaves a run in progress alone.
    if (phoneControls().sound === 'taken') {
      throw Object.assign(new Error('Another app has the sound'), { code: 'focus_denied' });
    }
    silence();
    sessions += 1;
    const run = { session: sessions, index };
    current = run;
    // Not awaited, so the answer doesn't wait for the speech. `read` runs at once up to its first
    // await, so the first `onChunkStart` comes before the caller has the session number.
    read(run, chunks, rate);
    return run.session;
  },
  stop: async () => silence(),
  openVoiceSettings: async () => {
    await otherApps.startActivity('com.android.settings.TTS_SETTINGS', {});
    return true;
  },
  subscribe: (event, handler) => {
    handlers.set(event, handler);
  },
} satisfies Speech;

async function read(run: { session: number; index: number }, chunks: string[], rate: number) {
  for (; run.index < chunks.length; run.index += 1) {
    if (!canSpeak()) return breakOff('onError', { code: 'synthesis', online: navigator.onLine });
    // A copy, since `run.index` moves on while the handler may keep what it got.
    handlers.get('onChunkStart')?.({ ...run });
    showSpoken(chunks[run.index] ?? '');
    await utter(chunks[run.index] ?? '', rate);
    // Compared by identity: if the run was stopped or replaced during the chunk, this loop ends
    // without a report and leaves the newer run alone.
    if (current !== run) return;
  }
  // The index is now past the last chunk: after three chunks, `onDone` carries 3.
  breakOff('onDone');
}

function canSpeak(): boolean {
  try {
    failWhen('speech');
  } catch {
    return false;
  }
  return phoneControls().voice !== 'network' || navigator.onLine;
}

/** Ends the run by the phone's own doing, which it reports. */
function breakOff(event: SpeechEventName, details: object = {}) {
  // Taken before `silence()` clears it, as the report needs its session and index.
  const run = current;
  silence();
  if (run) handlers.get(event)?.({ ...run, ...details });
}

function silence() {
  current = null;
  fallSilent();
  showSpoken(null);
}

subscribePhoneControls(() => {
  const { sound, failing } = phoneControls();
  if (!current) return;
  if (failing.includes('speech')) breakOff('onError', { code: 'synthesis', online: true });
  if (sound === 'unplugged') breakOff('onInterrupted', { reason: 'noisy' });
  if (sound === 'taken') breakOff('onInterrupted', { reason: 'focus' });
});
