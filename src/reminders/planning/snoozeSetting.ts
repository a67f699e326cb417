/** Minutes by which a reading notification is put off, or until the evening. */
export const SNOOZE_SETTINGS = ['15', '60', '180', 'evening'] as const;
export type SnoozeSetting = (typeof SNOOZE_SETTINGS)[number];
export const DEFAULT_SNOOZE: SnoozeSetting = '60';

export const isSnoozeSetting = (value: unknown): value is SnoozeSetting =>
  SNOOZE_SETTINGS.some((setting) => setting === value);
