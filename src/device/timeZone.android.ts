/*
 * Chooses the source of the phone's time zone once, at import: the native PhoneClock module if the
 * build has it, otherwise `engineZone`, which answers the same two questions.
 */
import { requireOptionalNativeModule } from 'expo';
import { engineZone } from '@/frame/time/phoneZone';
import type { PhoneTimeZone } from './timeZone.contract';

/** In modules/phone-clock. */
const phoneClock = requireOptionalNativeModule<{
  offsetMinutesAt(instant: number): number;
  timeZone(): string;
}>('PhoneClock');

export const phoneTimeZone: PhoneTimeZone = phoneClock
  ? { offsetMinutesAt: phoneClock.offsetMinutesAt, name: phoneClock.timeZone }
  : engineZone;
