/** Minutes between a meeting's reminder and its start. */
export const LEAD_OPTIONS = [30, 60, 120] as const;
export type ReminderLead = (typeof LEAD_OPTIONS)[number];

/** `set` with no lead: the member chose to have no reminder. */
export interface StoredLead {
  set: boolean;
  lead: ReminderLead | null;
}

export function parseStoredLead(stored: string | null): StoredLead {
  const lead = LEAD_OPTIONS.find((minutes) => String(minutes) === stored) ?? null;
  return { set: lead !== null || stored === 'null', lead };
}
