import type { GestureResponderEvent } from 'react-native';
import { isSecondChange, isSecondTap } from '@/device/secondTap';
import type { CountedPress } from '@/device/secondTap.contract';

interface Control {
  identity: unknown;
  /** What pressing it does, in words. */
  meaning?: string;
}

/** What the last press found: the quick taps after it were meant for that. */
interface Found extends CountedPress {
  /** Null for an alert, which lay over everything. */
  control: Control | null;
}

let found: Found = { control: null, press: null, at: Number.NEGATIVE_INFINITY };

/** To be told of every press that does something; ignored ones don't prolong the waiting. */
export function countPress(control: Control | null, press: GestureResponderEvent | null = null) {
  found = { control, press, at: performance.now() };
}

/** Whether the press was meant for another control, which stood there before. */
export function isMeantForAnother({ identity, meaning }: Control, press: GestureResponderEvent) {
  const isSame = found.control?.identity === identity && found.control?.meaning === meaning;
  return !isSame && isSecondTap(press, found);
}

/**
 * The same for the change of a switch. It doesn't tell where it was pressed, so what the last press
 * has brought into view ignores changes for a moment.
 */
export function isChangeMeantForAnother(inViewSince: number): boolean {
  const isNew = found.control === null || inViewSince > found.at;
  return isNew && isSecondChange(found);
}
