import type { GestureResponderEvent } from 'react-native';
import { isSecondTap } from '@/device/secondTap';

interface Control {
  identity: unknown;
  /** What pressing it does, in words. */
  meaning: string | undefined;
}

/** What the first of several quick taps found; all of them were meant for it. */
let found: Control = { identity: null, meaning: undefined };

/** Whether the press was meant for this control, or for another one that stood there before. */
export function isMeantFor(control: Control, press: GestureResponderEvent): boolean {
  if (!isSecondTap(press)) found = control;
  return found.identity === control.identity && found.meaning === control.meaning;
}
