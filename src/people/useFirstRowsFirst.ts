import { useDeferredValue } from 'react';

const FIRST_ROWS = 10;

/** Of a long list, the first people at once; the others follow without holding up a press. */
export function useFirstRowsFirst<Row>(rows: readonly Row[]): readonly Row[] {
  return rows.slice(0, Math.max(FIRST_ROWS, useDeferredValue(rows.length)));
}
