import { phoneControls } from './phone/controls';
import type { ScreenReader } from './screenReader.contract';

/** A browser tells nobody whether one is running. Screen readers follow the focus. */
export const screenReader: ScreenReader = {
  isOn: async () => phoneControls().hasScreenReader,
  moveTo: (text) => {
    const element = text as unknown as HTMLElement | null;
    if (!element) return;
    element.tabIndex = -1;
    // The member did not go there, and can do nothing with it.
    element.style.outline = 'none';
    element.focus();
  },
};
