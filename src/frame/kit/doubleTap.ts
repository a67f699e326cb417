import type { GestureResponderEvent } from 'react-native';
import { isSecondChange, isSecondTap } from '@/device/secondTap';
import type { CountedPress, Touch } from '@/device/secondTap.contract';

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

let found: Found = { control: null, touch: null, at: Number.NEGATIVE_INFINITY };

/** To be told of every press that does something; ignored ones don't prolong the waiting. */
export function countPress(control: Control | null, press?: GestureResponderEvent) {
  found = { control, touch: press ? touchOf(press) : null, at: performance.now() };
}

/** The phone tells of the next press with the same object. */
const touchOf = ({ nativeEvent: { pageX, pageY, timestamp } }: GestureResponderEvent): Touch => ({
  pageX,
  pageY,
  timestamp,
});

let uncoveredAt = Number.NEGATIVE_INFINITY;

/** To be told when what lay over all screens has gone. */
export function noteUncovered() {
  uncoveredAt = performance.now();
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
  const isNew = found.control === null || Math.max(inViewSince, uncoveredAt) > found.at;
  return isNew && isSecondChange(found);
}
