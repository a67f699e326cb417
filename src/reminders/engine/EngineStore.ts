import type { KvStore } from '@/frame/storage/keyValueStore';
import {
  dayCounterKey,
  defaultLeadKey,
  onboardingKey,
  privateClearingKey,
  privateKey,
} from '@/frame/storage/privateKeys';
import { DEFAULT_SNOOZE, isSnoozeSetting } from '@/reminders/planning/snoozeSetting';
import { parseStoredCounter } from '@/reminders/records/dayCounter';
import { parseMeetingsCopy, parseStoredFavorites } from '@/reminders/records/favoriteMeeting';
import { parseStoredDefs } from '@/reminders/records/reminderDef';
import { parseStoredLead, type StoredLead } from '@/reminders/records/reminderLead';
import { parseWizardState } from '@/reminders/records/starterSet';

export const defsKey = privateKey('reminders', 'defs');
export const favoritesKey = privateKey('meetings', 'favorites');
export const meetingsCopyKey = privateKey('meetings', 'copy');
const revealKey = privateKey('reminders', 'reveal');
const snoozeKey = privateKey('reminders', 'snooze');
const repairKey = privateKey('reminders', 'repair');
const permissionAskedKey = privateKey('reminders', 'asked');

export type EngineStore = ReturnType<typeof createEngineStore>;

/**
 * The records of the private store that reminders come from. A spoilt one reads as a new one;
 * loading and saving fail only when the database does. Whoever saves does so on the store's queue.
 */
export function createEngineStore(kv: KvStore) {
  const record = <Stored>(
    key: string,
    parse: (text: string | null) => Stored,
    serialize: (value: Stored) => string = JSON.stringify,
  ) => ({
    load: async () => parse(await kv.get(key)),
    save: (value: Stored) => kv.set(key, serialize(value)),
  });
  const flag = (key: string) =>
    record(
      key,
      (text) => text === '1',
      (isSet) => (isSet ? '1' : '0'),
    );
  return {
    defs: record(defsKey(), parseStoredDefs),
    /** Notifications show the member's own texts. */
    reveal: flag(revealKey()),
    snooze: record(
      snoozeKey(),
      (text) => (isSnoozeSetting(text) ? text : DEFAULT_SNOOZE),
      (setting) => setting,
    ),
    /** The phone's notifications may be out of step with the reminders. */
    repair: flag(repairKey()),
    permissionAsked: flag(permissionAskedKey()),
    favorites: record(favoritesKey(), parseStoredFavorites),
    meetingsCopy: record(meetingsCopyKey(), parseMeetingsCopy),
    defaultLead: record(defaultLeadKey(), parseStoredLead, leadText),
    wizard: record(onboardingKey(), parseWizardState, (state) => state),
    dayCounter: record(dayCounterKey(), parseStoredCounter),
    /** Set from the start of a private-data clear until all of it is gone. */
    clearing: flag(privateClearingKey()),
  };
}

const leadText = ({ set, lead }: StoredLead) => (set ? String(lead) : '');
