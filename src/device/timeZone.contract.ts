/** The time zone in which the phone is now. */
export interface PhoneTimeZone {
  /** Minutes east of UTC at an instant. */
  offsetMinutesAt(instant: number): number;
  /** Such as "Europe/Warsaw". */
  name(): string;
}
