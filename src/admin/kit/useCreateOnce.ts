import { useRef } from 'react';
import type { ReadResult, WriteResult } from '@/account/session/callResults';

interface Creation<Body, Made> {
  create: (body: Body) => Promise<WriteResult<Made>>;
  /** Where everything stands that an earlier try may have made. */
  list: () => Promise<ReadResult<readonly Made[]>>;
  /** Whether the record says all that was sent, as far as it shows. */
  isMadeBy: (record: Made, body: Body) => boolean;
}

/**
 * Creates a record that the server can't know again. After a try without an answer the list tells
 * first whether the record is there; then `update` brings it up to what was typed since.
 */
export function useCreateOnce<Body, Made extends { id: string }>({
  create,
  list,
  isMadeBy,
}: Creation<Body, Made>) {
  /** All of them, since any may still arrive. */
  const unanswered = useRef<Body[]>([]);
  /** What stood there before the first of them, and may say the very same. */
  const earlier = useRef(new Set<string>());

  return async (
    body: Body,
    update: (made: Made) => Promise<WriteResult<Made>>,
  ): Promise<WriteResult<Made>> => {
    const tries = unanswered.current;
    const listed = await list();
    if (listed.kind === 'failed') return listed;
    if (tries.length === 0) earlier.current = new Set(listed.data.map(({ id }) => id));
    const made = listed.data.find(
      (record) => !earlier.current.has(record.id) && tries.some((sent) => isMadeBy(record, sent)),
    );
    if (made) {
      tries.push(body);
      return update(made);
    }
    const result = await create(body);
    if (result.kind === 'uncertain') tries.push(body);
    return result;
  };
}
