/*
 * Asks React Native whether a screen reader is on, and moves it by a focus event on the text or,
 * without a text, has the words announced.
 */
import { AccessibilityInfo } from 'react-native';
import type { ScreenReader } from './screenReader.contract';

export const screenReader = {
  isOn: () => AccessibilityInfo.isScreenReaderEnabled(),
  moveTo: (text, words) => {
    if (text) AccessibilityInfo.sendAccessibilityEvent(text, 'focus');
    else AccessibilityInfo.announceForAccessibility(words);
  },
} satisfies ScreenReader;
