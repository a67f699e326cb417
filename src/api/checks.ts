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

const OFFSET = /[+-]\d\d:\d\d$/;

/** A time without a zone of its own would be another instant on each phone. */
export const isDateTime: Check = (value) =>
  typeof value === 'string' &&
  value[10] === 'T' &&
  (value.endsWith('Z') || OFFSET.test(value)) &&
  !Number.isNaN(Date.parse(value));

export function isOneOf(...values: unknown[]): Check {
  return (value) => values.includes(value);
}

export const isNullOr =
  (check: Check): Check =>
  (value) =>
    value === null || check(value);

export const isMissingOr =
  (check: Check): Check =>
  (value) =>
    value === undefined || check(value);

export function isListOf(check: Check): Check {
  return (value) => {
    if (!Array.isArray(value)) return false;
    for (let i = 0; i < value.length; i++) if (!check(value[i])) return false;
    return true;
  };
}

/** An object of which nothing else is known yet. */
export const isRecord = <Item = Record<string, unknown>>(
  value: unknown,
): value is Record<keyof Item, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
