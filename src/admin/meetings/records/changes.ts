import * as v from 'valibot';
import { parserOf } from '@/api/parser';
import { integer, timestamp } from './values';

const entry = () =>
  v.object({
    id: integer(),
    action: v.string(),
    /** By field: the old value and the new one, or a single value. */
    changes: v.record(v.string(), v.array(v.unknown())),
    /** Null for a change of the group itself. */
    slot_id: v.nullable(integer()),
    created_at: timestamp(),
    actor: v.string(),
  });
export type HistoryEntry = v.InferOutput<ReturnType<typeof entry>>;

const historyPage = () =>
  v.object({ results: v.array(entry()), next_before: v.nullable(integer()) });
export type HistoryPage = v.InferOutput<ReturnType<typeof historyPage>>;
export const parseHistoryPage = parserOf<HistoryPage>(historyPage);
