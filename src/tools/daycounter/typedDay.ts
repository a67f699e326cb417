import { formatDay, parseDay } from '@/frame/time/dayString';

/** A day as the member types it. */
export interface TypedDay {
  day: string;
  month: string;
  year: string;
}

export function typedDay(date: string): TypedDay {
  const parts = parseDay(date);
  if (!parts) return { day: '', month: '', year: '' };
  return { day: String(parts.day), month: String(parts.month), year: String(parts.year) };
}

/** Empty for what is no day: "24" must not become the year 24. */
export function readDay(typed: TypedDay): string {
  const [day, month, year] = [typed.day, typed.month, typed.year].map((text) => text.trim());
  const isTyped = /^\d{1,2}\/\d{1,2}\/\d{4}$/.test(`${day}/${month}/${year}`);
  return isTyped ? formatDay(Number(year), Number(month), Number(day)) : '';
}
