import * as v from 'valibot';
import { finiteNumber, parserOf, readJson } from '@/api/parser';

/** How long after its last request a deletion that the server doesn't know of is asked about. */
export const DELETION_OP_TTL_MS = 24 * 60 * 60 * 1000;

/** A request to delete the account, kept until it is certain what became of it. */
export interface DeletionOp {
  operationId: string;
  accountId: string;
  sentAt: number;
}

const parse = parserOf<DeletionOp>(() =>
  v.object({ operationId: v.string(), accountId: v.string(), sentAt: finiteNumber() }),
);

export const parseDeletionOp = (stored: string | null) => readJson(stored, parse);
