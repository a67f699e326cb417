import { useFontScale } from '@/device/fontScale';

const LABEL_WIDTH = 130;

/** The longest words need so much beside a switch; where there is less, it goes below them. */
export const useSwitchLabelWidth = () => LABEL_WIDTH * useFontScale();
