import * as v from 'valibot';
import {
  PUSH_DEVICE_KEY,
  PUSH_MEETINGS_SEEN_KEY,
  PUSH_MEETINGS_WATCH_KEY,
  PUSH_REGISTRATION_KEY,
} from '@/account/vault/secretKeys';
import { createSecureVault } from '@/account/vault/secureVault';
import { finiteNumber, parserOf, readJson } from '@/api/parser';
import { parseSeen, type SeenMark } from './meetingChanges';

/** The phone registered with the server, without any account. */
export interface DevicePushRecord {
  kinds: string[];
  /** The token itself is not kept; this is enough to notice that it has changed. */
  tokenSha256: string;
  refreshedAt: number;
}

export interface PushRegistration extends DevicePushRecord {
  /** The server's name for it, which messages for the account carry. */
  id: string;
  accountId: string;
}

/** The meetings whose changes the member wants to hear of. */
interface MeetingsWatch {
  slotIds: number[];
  updatedAt: number;
}

const recordEntries = () => ({
  kinds: v.array(v.string()),
  tokenSha256: v.string(),
  refreshedAt: finiteNumber(),
});

const parseRegistration = parserOf<PushRegistration>(() =>
  v.object({ id: v.string(), accountId: v.string(), ...recordEntries() }),
);
const parseDeviceRecord = parserOf<DevicePushRecord>(() => v.object(recordEntries()));
const parseWatch = parserOf<MeetingsWatch>(() =>
  v.object({ slotIds: v.array(v.pipe(v.number(), v.integer())), updatedAt: finiteNumber() }),
);

export type PushStore = ReturnType<typeof createPushStore>;

export function createPushStore() {
  const vault = createSecureVault();
  return {
    load: async () => readJson(await vault.get(PUSH_REGISTRATION_KEY), parseRegistration),
    save: (registration: PushRegistration) =>
      vault.set(PUSH_REGISTRATION_KEY, JSON.stringify(registration)),
    clear: () => vault.remove(PUSH_REGISTRATION_KEY),
  };
}

export type DevicePushStore = ReturnType<typeof createDeviceStore>;

/** Every write names the generation in which it was decided on: a wipe since then refuses it. */
export function createDeviceStore() {
  const vault = createSecureVault();
  return {
    generation: vault.generation,

    load: async () => readJson(await vault.get(PUSH_DEVICE_KEY), parseDeviceRecord),
    save: (record: DevicePushRecord, generation: number) =>
      vault.set(PUSH_DEVICE_KEY, JSON.stringify(record), generation),
    clear: () => vault.remove(PUSH_DEVICE_KEY),

    loadWatch: async () => readJson(await vault.get(PUSH_MEETINGS_WATCH_KEY), parseWatch),
    async saveWatch({ slotIds, updatedAt }: MeetingsWatch, generation: number) {
      if (slotIds.length === 0) return vault.remove(PUSH_MEETINGS_WATCH_KEY);
      const watch = { slotIds: [...new Set(slotIds)].sort((a, b) => a - b), updatedAt };
      await vault.set(PUSH_MEETINGS_WATCH_KEY, JSON.stringify(watch), generation);
    },

    loadSeen: async () => parseSeen(await vault.get(PUSH_MEETINGS_SEEN_KEY)),
    saveSeen: ({ at, keys }: SeenMark, generation: number) =>
      vault.set(PUSH_MEETINGS_SEEN_KEY, JSON.stringify({ at: Math.floor(at), keys }), generation),
    clearMeetings: () => vault.remove(PUSH_MEETINGS_WATCH_KEY, PUSH_MEETINGS_SEEN_KEY),
  };
}
