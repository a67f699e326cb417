import { isLoaded } from 'expo-font';
import type { FontFamily } from './fontFiles';
import type { UseAppFonts } from './fonts.contract';

const ONE_OF_THEM: FontFamily = 'AtkinsonHyperlegibleNext_400Regular';

/** The files are built into the app, all of them or none, so there is nothing to wait for. */
export const useAppFonts: UseAppFonts = () => ({ loaded: isLoaded(ONE_OF_THEM), settled: true });
