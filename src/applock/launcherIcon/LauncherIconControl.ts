import type { LauncherIconChoice } from '@/device/launcherIcon.contract';
import type { Message } from '@/frame/kit/message';
import { Listeners } from '@/frame/state/Listeners';
import { pl } from '@/text/pl';
import {
  getLauncherIcon,
  type LauncherIconState,
  resultMessage,
  setLauncherIcon,
} from './launcherIcon';

interface LauncherIconSnapshot {
  /** Null until it has been read. */
  state: LauncherIconState | null;
  busy: boolean;
  message: Message | null;
}

/** What one visit of the icon screen knows and does. */
export class LauncherIconControl {
  private snapshot: LauncherIconSnapshot = { state: null, busy: false, message: null };
  private readonly changed = new Listeners();
  private lastRequest = 0;

  readonly getSnapshot = () => this.snapshot;
  readonly subscribe = this.changed.add;

  /** Reads the state again: the member may have changed it outside the app. */
  readonly refresh = async (): Promise<void> => {
    if (this.snapshot.busy) return;
    this.lastRequest += 1;
    const request = this.lastRequest;
    const state = await getLauncherIcon();
    if (request !== this.lastRequest || state === this.snapshot.state) return;
    this.show({ state, message: null });
  };

  readonly change = async (target: LauncherIconChoice): Promise<void> => {
    if (this.snapshot.busy) return;
    // Whatever is being read now would be the state of before.
    this.lastRequest += 1;
    this.show({ busy: true, message: { text: pl.launcherIcon.working, kind: 'info' } });
    const state = await setLauncherIcon(target);
    this.show({ busy: false, state, message: messageAfter(target, state) });
  };

  private show(changes: Partial<LauncherIconSnapshot>) {
    this.snapshot = { ...this.snapshot, ...changes };
    this.changed.call();
  }
}

function messageAfter(target: LauncherIconChoice, state: LauncherIconState): Message | null {
  const { doneOn, doneOff, failed } = pl.launcherIcon;
  switch (resultMessage(target, state)) {
    case 'done':
      return { text: target === 'discreet' ? doneOn : doneOff, kind: 'success' };
    case 'failed':
      return { text: failed, kind: 'error' };
    case 'unavailable':
      return null;
  }
}
