import { Listeners } from '@/frame/state/Listeners';
import type { KvStore } from '@/frame/storage/keyValueStore';

/** "late": nobody can tell yet, and Today waits no longer. */
type SafetyIntroPhase = 'loading' | 'late' | 'new' | 'seen';

const SAFETY_INTRO_KEY = 'safety:intro';

/** Today waits for the answer, so that the card doesn't push its texts down under the finger. */
const WAIT_MS = 1000;

/** A phone that can't tell shows the card: rather once too often than never. */
async function readIntro(store: KvStore): Promise<SafetyIntroPhase> {
  try {
    return (await store.get(SAFETY_INTRO_KEY)) === 'seen' ? 'seen' : 'new';
  } catch {
    return 'new';
  }
}

async function writeSeen(store: KvStore): Promise<boolean> {
  try {
    await store.set(SAFETY_INTRO_KEY, 'seen');
    return true;
  } catch {
    return false;
  }
}

/** Whether the card that points newcomers to the safety guide is still due. */
export class SafetyIntro {
  private phase: SafetyIntroPhase = 'loading';
  private started = false;
  private readonly listeners = new Listeners();

  constructor(private readonly store: KvStore) {}

  dismiss(): Promise<boolean> {
    this.set('seen');
    return writeSeen(this.store);
  }

  private set(phase: SafetyIntroPhase) {
    this.phase = phase;
    this.listeners.call();
  }

  readonly getSnapshot = (): SafetyIntroPhase => this.phase;

  readonly subscribe = (listener: () => void): (() => void) => {
    const unsubscribe = this.listeners.add(listener);
    if (!this.started) {
      this.started = true;
      const timer = setTimeout(() => this.set('late'), WAIT_MS);
      readIntro(this.store).then((phase) => {
        clearTimeout(timer);
        // The member may have closed the card meanwhile.
        if (this.phase !== 'seen') this.set(phase);
      });
    }
    return unsubscribe;
  };
}
