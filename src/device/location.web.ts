import type { Location } from './location.contract';
import { askPermission } from './phone/askPermission';
import { changePhoneControls, failWhen, PLACES, phoneControls } from './phone/controls';

const QUESTION = 'Zezwolić aplikacji Tavelin na dostęp do przybliżonej lokalizacji?';

const place = () => PLACES[phoneControls().place];

/**
 * The browser's own position would be the computer's, and it may keep silent for ever: here the
 * phone is wherever the page that shows it says.
 */
export const location = {
  requestPermission: async () => {
    if (phoneControls().locationPermission === 'asks') {
      const isAllowed = await askPermission(QUESTION);
      changePhoneControls({ locationPermission: isAllowed ? 'granted' : 'refused' });
    }
    return phoneControls().locationPermission === 'granted';
  },
  lastKnown: async (maxAgeMs) => {
    const { lastPositionAgeMs } = phoneControls();
    return lastPositionAgeMs !== null && lastPositionAgeMs <= maxAgeMs ? place() : null;
  },
  current: async () => {
    const { positionTakesMs } = phoneControls();
    await new Promise((resolve) => setTimeout(resolve, positionTakesMs));
    failWhen('position');
    return place();
  },
} satisfies Location;
