/*
 * Reads the font scale from React Native's window dimensions, which re-render the component on a
 * change.
 */
import { useWindowDimensions } from 'react-native';
import type { UseFontScale } from './fontScale.contract';

export const useFontScale: UseFontScale = () => useWindowDimensions().fontScale;
