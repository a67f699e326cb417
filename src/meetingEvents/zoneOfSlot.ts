/** By whose clock a meeting goes; most go by Warsaw's. */
export const zoneOfSlot = (slots: readonly { id: number; timezone: string }[], slotId: number) =>
  slots.find(({ id }) => id === slotId)?.timezone ?? 'Europe/Warsaw';
