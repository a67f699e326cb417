/*
 * Tells the time zone set in the phone's controls or, when none is set, that of `engineZone`. The
 * controls are read at each call, so a change there counts from the next question on.
 */
import { engineZone } from '../frame/time/phoneZone';
import { offsetMinutes } from '../frame/time/zonedTime';
import { phoneControls } from './phone/controls';
import type { PhoneTimeZone } from './timeZone.contract';

/** Where the computer is, unless the phone was taken elsewhere. */
export const phoneTimeZone: PhoneTimeZone = {
  offsetMinutesAt(instant) {
    const { timeZone } = phoneControls();
    return timeZone ? offsetMinutes(instant, timeZone) : engineZone.offsetMinutesAt(instant);
  },
  name: () => phoneControls().timeZone ?? engineZone.name(),
};
