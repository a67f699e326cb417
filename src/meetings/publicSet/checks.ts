import { parseDay } from '@/frame/time/dayString';

/**
 * Checks of decoded JSON, written out by hand: for the thousands of records of the directory a
 * schema takes the phone longer than everything else between the stored text and the list.
 */
export type Check = (value: unknown) => boolean;

export const isText: Check = (value) => typeof value === 'string';
export const isFlag: Check = (value) => typeof value === 'boolean';
export const isFiniteNumber: Check = Number.isFinite;
export const isInteger: Check = Number.isInteger;
export const isPositiveInteger: Check = (value) => isInteger(value) && Number(value) > 0;
export const isDay: Check = (value) => parseDay(value) !== null;

/** A time without a zone of its own would be another instant on each phone. */
const DATE_TIME = /^\d{4}-\d\d-\d\dT\d\d:\d\d(:\d\d(\.\d+)?)?(Z|[+-]\d\d:\d\d)$/;

export const isDateTime: Check = (value) =>
  typeof value === 'string' && DATE_TIME.test(value) && !Number.isNaN(Date.parse(value));

export function isOneOf(...values: string[]): Check {
  const known = new Set<unknown>(values);
  return (value) => known.has(value);
}

export const isNullOr =
  (check: Check): Check =>
  (value) =>
    value === null || check(value);

export const isMissingOr =
  (check: Check): Check =>
  (value) =>
    value === undefined || check(value);

export const isListOf =
  (check: Check): Check =>
  (value) =>
    Array.isArray(value) && value.every((item) => check(item));

/** An object whose fields pass their checks; others that it has don't matter. */
export function isRecordOf<Item>(checks: Record<keyof Item, Check>): Check {
  const fields = Object.entries<Check>(checks);
  return (value) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return false;
    for (const [name, check] of fields) {
      if (!check((value as Record<string, unknown>)[name])) return false;
    }
    return true;
  };
}
