/*
 * Loads the font files in the browser, or reports loading as ended without them when the phone
 * controls say so.
 */
import { useFonts } from 'expo-font';
import { fontFiles } from './fontFiles';
import type { UseAppFonts } from './fonts.contract';
import { phoneControls } from './phone/controls';

export const useAppFonts: UseAppFonts = () => {
  const [loaded, error] = useFonts(fontFiles);
  // Stands after useFonts because hooks must run on every render.
  if (phoneControls().failing.includes('fonts')) return { loaded: false, settled: true };
  return { loaded, settled: loaded || error !== null };
};
