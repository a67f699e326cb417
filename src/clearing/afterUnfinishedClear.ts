import { getRemindersEngine } from '@/services';

/** A change that met a clear of the private data first gives that clear the chance to end. */
export async function afterUnfinishedClear(reason: string): Promise<void> {
  if (reason !== 'clearing' && reason !== 'stale') return;
  await getRemindersEngine()
    .reconcile()
    .catch(() => undefined);
}
