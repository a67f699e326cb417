import type { PhoneTimeZone } from '../../device/timeZone.contract';

/** The JavaScript engine keeps the zone that it read first, wherever the phone is taken. */
export const engineZone: PhoneTimeZone = {
  offsetMinutesAt: (instant) => 0 - new Date(instant).getTimezoneOffset(),
  name: () => new Intl.DateTimeFormat().resolvedOptions().timeZone,
};

let source = engineZone;

export const phoneZone = () => source;

/** Called as the app starts: from then on every date follows the phone. */
export function readPhoneZoneFrom(phone: PhoneTimeZone) {
  source = phone;
}
