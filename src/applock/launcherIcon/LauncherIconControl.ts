import type { LauncherIconChoice } from '@/device/launcherIcon.contract';
import { type Message, success } from '@/frame/kit/message';
import { Listeners } from '@/frame/state/Listeners';
import { pl } from '@/text/pl';
import {
  getLauncherIcon,
  type LauncherIconState,
  resultMessage,
  setLauncherIcon,
} from './launcherIcon';

/** What one visit of the icon screen knows of the launcher. */
export class LauncherIconControl {
  /** Null until it has been read. */
  private state: LauncherIconState | null = null;
  private readonly listeners = new Listeners();
  private lastRead = 0;
  private isChanging = false;

  readonly getSnapshot = () => this.state;
  readonly subscribe = this.listeners.add;

  /** Reads the state again; true when it was changed outside the app. */
  async refresh(): Promise<boolean> {
    if (this.isChanging) return false;
    this.lastRead += 1;
    const read = this.lastRead;
    const state = await getLauncherIcon();
    if (read !== this.lastRead || state === this.state) return false;
    this.show(state);
    return true;
  }

  /** Answers what came of it, if there is anything to say. */
  async change(target: LauncherIconChoice): Promise<Message | string | null> {
    this.isChanging = true;
    // Whatever is being read now would be the state of before.
    this.lastRead += 1;
    const state = await setLauncherIcon(target);
    this.isChanging = false;
    this.show(state);
    return messageAfter(target, state);
  }

  private show(state: LauncherIconState) {
    this.state = state;
    this.listeners.call();
  }
}

function messageAfter(target: LauncherIconChoice, state: LauncherIconState) {
  const { doneOn, doneOff, failed } = pl.launcherIcon;
  switch (resultMessage(target, state)) {
    case 'done':
      return success(target === 'discreet' ? doneOn : doneOff);
    case 'failed':
      return failed;
    case 'unavailable':
      return null;
  }
}
