/*
 * Follows the font scale in the phone controls and re-renders the component when the number
 * changes.
 */
import { useSyncExternalStore } from 'react';
import type { UseFontScale } from './fontScale.contract';
import { phoneControls, subscribePhoneControls } from './phone/controls';

const fontScale = () => phoneControls().fontScale;

export const useFontScale: UseFontScale = () =>
  useSyncExternalStore(subscribePhoneControls, fontScale);
