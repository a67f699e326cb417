/*
 * Reads the stored starter set through usePrivateRecord, which loads it anew after changes of the
 * reminders, and tells separately which modules the set can draw on.
 */
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { getRemindersEngine } from '@/services';
import { usePrivateRecord } from '../usePrivateRecord';
import type { StarterAvailability, StoredSet } from './starterForm';

async function readStored(): Promise<StoredSet> {
  const snapshot = await getRemindersEngine().readStarterSet();
  // usePrivateRecord notices a failure only by a rejected promise; a snapshot returned with `ok`
  // false would pass for a value.
  if (!snapshot.ok) throw new Error('The reminders can not be read');
  return snapshot;
}

/** What the phone holds of the starter set. */
export const useStarterRead = () => usePrivateRecord(readStored);

export const useStarterAvailability = (): StarterAvailability => ({
  readings: useModuleAvailable('readings'),
  gratitude: useModuleAvailable('gratitude'),
  meetings: useModuleAvailable('meetings'),
});
