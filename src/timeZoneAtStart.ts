/*
 * Hands phoneTimeZone to readPhoneZoneFrom on import, and exports nothing.
 */
import { phoneTimeZone } from './device/timeZone';
import { readPhoneZoneFrom } from './frame/time/phoneZone';

readPhoneZoneFrom(phoneTimeZone);
