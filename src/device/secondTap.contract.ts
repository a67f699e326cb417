import type { GestureResponderEvent } from 'react-native';

/** The last press that did something. */
export interface CountedPress {
  /** Null for what doesn't tell where it was pressed, as a switch. */
  press: GestureResponderEvent | null;
  /** As `performance.now` counts. */
  at: number;
}

/** Whether a press is the second tap of a double tap, or a later one of as quick a row. */
export type IsSecondTap = (press: GestureResponderEvent, before: CountedPress) => boolean;

/** The same for the change of a switch. */
export type IsSecondChange = (before: CountedPress) => boolean;
