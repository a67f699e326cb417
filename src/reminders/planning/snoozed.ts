import { snoozeVariantOf } from './notificationItem';

/** What decides whether readings that were put off may stay. */
export interface SnoozeContext {
  readingsDisabled: boolean;
  /** Of the reading reminders that are switched on. */
  readingIds: ReadonlySet<string>;
  reveal: boolean;
  listen: boolean;
}

export function keepSnoozed(id: string, context: SnoozeContext | null): boolean {
  const variant = snoozeVariantOf(id);
  if (!variant || !context || context.readingsDisabled || context.readingIds.size === 0) {
    return false;
  }
  return (!variant.full || context.reveal) && variant.listen === context.listen;
}

export function keepPresentedSnoozed(
  { id, reminderId }: { id: string; reminderId: string | null },
  context: SnoozeContext | null,
): boolean {
  if (!context || reminderId === null) return false;
  return keepSnoozed(id, context) && context.readingIds.has(reminderId);
}
