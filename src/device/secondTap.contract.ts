import type { GestureResponderEvent } from 'react-native';

/** Where and when the phone felt the finger. */
export type Touch = Pick<GestureResponderEvent['nativeEvent'], 'pageX' | 'pageY' | 'timestamp'>;

/** The last press that did something. */
export interface CountedPress {
  /** Null for what doesn't tell where it was pressed, as a switch. */
  touch: Touch | null;
  /** As `performance.now` counts. */
  at: number;
}

/** Whether a press is the second tap of a double tap, or a later one of as quick a row. */
export type IsSecondTap = (press: GestureResponderEvent, before: CountedPress) => boolean;

/** The same for the change of a switch. */
export type IsSecondChange = (before: CountedPress) => boolean;
