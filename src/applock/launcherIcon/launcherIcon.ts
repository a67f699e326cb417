/*
 * Reads and changes the launcher entries through the device module and translates the resulting
 * state into what the screen offers and says. Failures and unknown answers end as states rather
 * than exceptions, so callers need no error handling of their own.
 */
import { launcherIcon } from '@/device/launcherIcon';
import type { LauncherIconChoice } from '@/device/launcherIcon.contract';

/** Which of the app's two launcher entries show. */
const ENTRIES = ['default', 'discreet', 'both', 'none'] as const;
type Entries = (typeof ENTRIES)[number];

export type LauncherIconState = Entries | 'unavailable';

export function isLauncherIconAvailable(): boolean {
  return launcherIcon.isPresent();
}

export async function getLauncherIcon(): Promise<LauncherIconState> {
  if (!launcherIcon.isPresent()) return 'unavailable';
  try {
    // Awaited inside the try, so that a rejected read is caught here too.
    return known(await launcherIcon.current());
  } catch {
    return 'unavailable';
  }
}

export async function setLauncherIcon(target: LauncherIconChoice): Promise<LauncherIconState> {
  if (!launcherIcon.isPresent()) return 'unavailable';
  try {
    // The phone answers with the state after the change, which need not be the target.
    return known(await launcherIcon.change(target));
  } catch {
    // It may have gone half the way, or all of it.
    return getLauncherIcon();
  }
}

/**
 * The answer is checked at run time: 'both' passes, while a text outside ENTRIES or undefined
 * becomes 'unavailable'.
 */
function known(answer: unknown): LauncherIconState {
  return ENTRIES.find((entries) => entries === answer) ?? 'unavailable';
}

export type LauncherIconView =
  | { kind: 'loading' }
  | { kind: 'unavailable' }
  | { kind: 'switch'; on: boolean }
  | { kind: 'repair'; state: 'both' | 'none' };

/** What the screen offers; null stands for a state not read yet. */
export function viewFor(state: LauncherIconState | null): LauncherIconView {
  switch (state) {
    case null:
      return { kind: 'loading' };
    case 'default':
    case 'discreet':
      return { kind: 'switch', on: state === 'discreet' };
    case 'both':
    case 'none':
      return { kind: 'repair', state };
    case 'unavailable':
      return { kind: 'unavailable' };
  }
}

/**
 * Judges by the state reached, not by whether the call failed. With the target 'default', the
 * state 'default' is 'done' and 'both' is 'failed'.
 */
export function resultMessage(
  target: LauncherIconChoice,
  state: LauncherIconState,
): 'done' | 'unavailable' | 'failed' {
  if (state === target) return 'done';
  return state === 'unavailable' ? 'unavailable' : 'failed';
}
