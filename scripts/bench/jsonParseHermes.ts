/*
 * Prints the milliseconds that a single parse of DATA takes.
 */
import { millisecondsOf } from './timesAsLong';

declare const DATA: string;
declare const print: (value: number) => void;

print(millisecondsOf(() => JSON.parse(DATA)));
