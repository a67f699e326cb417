import { useFonts } from 'expo-font';
import { fontFiles } from './fontFiles';
import type { UseAppFonts } from './fonts.contract';

export const useAppFonts: UseAppFonts = () => {
  const [loaded, error] = useFonts(fontFiles);
  return { loaded, settled: loaded || error !== null };
};
