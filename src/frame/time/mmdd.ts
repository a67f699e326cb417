/** A day of the year without a year; 29 February is always one. */
export interface MmddDay {
  /** From 1, January. */
  month: number;
  day: number;
}

const LEAP_YEAR_MONTHS = [31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];
const FEB_28: MmddDay = { month: 2, day: 28 };
const MARCH_1: MmddDay = { month: 3, day: 1 };

const isFeb29 = ({ month, day }: MmddDay) => month === 2 && day === 29;

function isLeapYear(year: number): boolean {
  return (year % 4 === 0 && year % 100 !== 0) || year % 400 === 0;
}

export function daysInMonth(year: number, month: number): number {
  if (month === 2 && !isLeapYear(year)) return 28;
  return LEAP_YEAR_MONTHS[month - 1] ?? 0;
}

export function isValidDay(month: number, day: number): boolean {
  return Number.isInteger(day) && day >= 1 && day <= (LEAP_YEAR_MONTHS[month - 1] ?? 0);
}

export function toMmdd({ month, day }: MmddDay): string {
  return String(month).padStart(2, '0') + String(day).padStart(2, '0');
}

export function parseMmdd(value: unknown): MmddDay | null {
  if (typeof value !== 'string' || !/^\d{4}$/.test(value)) return null;
  const month = Number(value.slice(0, 2));
  const day = Number(value.slice(2));
  return isValidDay(month, day) ? { month, day } : null;
}

export function daysOfYear(year: number): MmddDay[] {
  return LEAP_YEAR_MONTHS.flatMap((_, index) => {
    const month = index + 1;
    return Array.from({ length: daysInMonth(year, month) }, (_, day) => ({ month, day: day + 1 }));
  });
}

/** The neighbouring day of that year, from its last day round to its first. */
export function stepDay(year: number, from: MmddDay, step: 1 | -1): MmddDay {
  const days = daysOfYear(year);
  const position = days.findIndex(({ month, day }) => month === from.month && day === from.day);
  const neighbour = days[(position + step + days.length) % days.length];
  // Only 29 February is missing, in a common year.
  if (position === -1 || !neighbour) return step === 1 ? MARCH_1 : FEB_28;
  return neighbour;
}

/** A day's reading; on 29 February that of the 28th where the day has none of its own. */
export function resolveReading<Reading>(
  lookup: (day: MmddDay) => Reading | null | undefined,
  day: MmddDay,
): { reading: Reading; fromFeb28: boolean } | null {
  const own = lookup(day);
  if (own) return { reading: own, fromFeb28: false };
  const substitute = isFeb29(day) ? lookup(FEB_28) : null;
  return substitute ? { reading: substitute, fromFeb28: true } : null;
}
