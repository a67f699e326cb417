/*
 * Registers the phone itself, independent of an account, and looks after the watched meetings kept
 * on it. Changes and refreshes lead to `register`, which sends the complete list of kinds and
 * stores what the server accepted. The store's generation number guards against a wipe in between:
 * a task notes it at the start, and a different number later means that the data it worked for is
 * gone. Once something has been sent, `register` then withdraws the phone instead of saving it.
 */
import type { ApiResult } from '@/api/call';
import type { Queue } from '@/frame/state/queue';
import { changeAsked } from './changeAsked';
import { seenAfter } from './meetingChanges';
import type { PushPhone } from './PushPhone';
import type { PushProblem, PushStatus } from './PushStatus';
import type { ChangesFetchResult, PushApi } from './pushApi';
import type { DevicePushKind } from './pushKinds';
import type { DevicePushRecord, DevicePushStore } from './pushStores';
import { dismissAllPush, dismissMeetingsPush, type Tray } from './pushTray';
import { isFresh, recordOf, withKind, withoutKind } from './registrationRecord';
import { StoredRecord } from './StoredRecord';

interface Parts {
  api: Pick<PushApi, 'putDevice'>;
  deviceStore: DevicePushStore;
  phone: PushPhone;
  tray: Tray;
  status: PushStatus;
  queue: Queue;
  fetchChanges: () => Promise<ChangesFetchResult>;
  now: () => number;
}

/**
 * What the server sends to this phone, whoever is signed in. The server learns nothing of the
 * meetings that the member watches: each change is compared with them here.
 */
export class DevicePush {
  private readonly record: StoredRecord<DevicePushRecord>;

  constructor(private readonly parts: Parts) {
    this.record = new StoredRecord(parts.deviceStore.load);
  }

  enable(kind: DevicePushKind): Promise<void> {
    // Noted at the press, outside the task, so that `register` also notices a wipe that happens
    // while the task waits or the member is being asked for permission.
    const generation = this.parts.deviceStore.generation();
    return changeAsked(this.parts, {
      task: async () => {
        const asked = await this.parts.phone.askForToken();
        if ('problem' in asked) return asked.problem;
        const registered = await this.current();
        return this.register(withKind(registered?.kinds ?? [], kind), asked.token, generation);
      },
    });
  }

  /**
   * Takes a token even for the last kind, because the server is told through a shorter or empty
   * list. Without a token the registration stays unchanged and the problem is 'unavailable'.
   */
  disable(kind: DevicePushKind): Promise<void> {
    const { phone, deviceStore: store, tray } = this.parts;
    const generation = store.generation();
    return changeAsked(this.parts, {
      task: async () => {
        const registered = await this.current();
        if (!registered) return null;
        const token = await phone.token();
        if (token === null) return 'unavailable';
        const kinds = withoutKind(registered.kinds, kind);
        const problem = await this.register(kinds, token, generation);
        // The record keeps the kinds from before the press, so it is the old list that the next
        // refresh sends; 0 as the time makes the record count as old.
        if (problem === 'network') {
          // It may have arrived all the same: the next refresh makes the server agree again.
          this.record.set({ ...registered, refreshedAt: 0 });
        }
        // After a failure the registration may still stand, so the watched meetings are kept for
        // the messages to come.
        if (problem === null) {
          await store.clearMeetings().catch(() => undefined);
          await dismissMeetingsPush(tray);
        }
        return problem;
      },
    });
  }

  /** Tells the server of a new token, and once a day that the phone is still there. */
  refresh(newToken?: string): Promise<void> {
    // A record that can't be read counts as no registration, and a failed attempt is left to a
    // later refresh.
    const { deviceStore: store, phone, now, queue } = this.parts;
    const generation = store.generation();
    return queue.run(async () => {
      const registered = await this.current().catch(() => null);
      const token = registered && (newToken ?? (await phone.token()));
      if (!token || isFresh(registered, token, now())) return;
      await this.register(registered.kinds, token, generation).catch(() => undefined);
    });
  }

  async isRegistered(): Promise<boolean> {
    return (await this.current()) !== null;
  }

  /**
   * The generation is read before the first await, which ties the write to the data as it was at
   * the call. A phone that doesn't take these messages saves no list of watched meetings.
   */
  async watchMeetings(slotIds: number[]): Promise<void> {
    const { deviceStore: store, now } = this.parts;
    const generation = store.generation();
    if (!(await this.takesMeetings())) return;
    await store.saveWatch({ slotIds, updatedAt: now() }, generation);
  }

  /** What the server has told of until now, the member sees in the app. */
  async markMeetingsSeen(): Promise<void> {
    const { deviceStore: store, fetchChanges, tray } = this.parts;
    const generation = store.generation();
    if (!(await this.takesMeetings())) return;
    const result = await fetchChanges();
    // After a wipe during the fetch, saving would put data back into a store that was just
    // emptied.
    if (result.kind !== 'ok' || store.generation() !== generation) return;
    // Saved before the messages are dismissed: if the save throws, they stay in the tray.
    await store.saveSeen(seenAfter(result.listing, await store.loadSeen()), generation);
    await dismissMeetingsPush(tray);
  }

  /** The phone's secrets are being wiped at this moment: the server is to forget the phone. */
  wiped() {
    const { queue, phone, status, deviceStore: store, tray } = this.parts;
    // Begun now, this still finds what is about to be deleted.
    const registered = store.load().catch(() => null);
    // Memory and status are emptied at once, ahead of the queue, so that a reader in the meantime
    // finds no registration.
    this.record.set(null);
    status.set({ deviceKinds: [] });
    return queue.run(async () => {
      await dismissAllPush(tray);
      // Without an earlier registration, or if loading it failed, the phone isn't asked for a
      // token and nothing is sent.
      const token = (await registered) && (await phone.token());
      if (token) await this.withdraw(token);
    });
  }

  private async current(): Promise<DevicePushRecord | null> {
    const registered = await this.record.get();
    this.parts.status.set({ deviceKinds: registered?.kinds ?? [] });
    return registered;
  }

  /**
   * No registration counts as no. The check goes through `current` and so publishes the kinds as
   * well.
   */
  private async takesMeetings(): Promise<boolean> {
    return (await this.current())?.kinds.includes('meetings_changed') ?? false;
  }

  /**
   * `generation` must be the one noted when the work was asked for; one read here would hide a
   * wipe in between. Null means success, but also a wipe, after which no problem is reported.
   */
  private async register(
    kinds: string[],
    token: string,
    generation: number,
  ): Promise<PushProblem | null> {
    const { api, now, status, deviceStore: store } = this.parts;
    const isWiped = () => store.generation() !== generation;
    // Nothing has been sent yet, so there is nothing to withdraw. After `putDevice` the server may
    // hold the token and has to be told to drop it.
    if (isWiped()) return null;

    const result = await api.putDevice({ token, kinds });
    if (isWiped()) return this.withdraw(token);
    if (result.kind !== 'ok') return problemOf(result);

    const { registered, kinds: accepted, sendingAvailable } = result.data;
    // No registration or an empty list gives null, for which the store is cleared below; with
    // ['meetings_changed'] accepted, a record is made and saved.
    const record = registered && accepted.length > 0 ? recordOf(accepted, token, now()) : null;
    if (record) {
      const isSaved = await store.save(record, generation);
      // Asked before `isSaved`, so that a save which failed around a wipe isn't reported as an
      // error.
      if (isWiped()) return this.withdraw(token);
      if (!isSaved) return 'error';
    }
    this.record.set(record);
    status.set({ deviceKinds: record?.kinds ?? [], sendingAvailable });
    if (!record) await store.clear().catch(() => undefined);
    return null;
  }

  /** Whoever cleared the phone's data wants no message, and no word about this either. */
  private async withdraw(token: string): Promise<null> {
    await this.parts.api.putDevice({ token, kinds: [] });
    return null;
  }
}

/**
 * The order decides: a 429 is 'rate-limited' whatever its code, and 'capacity' is found by code
 * before 404 and the rest. A status from 500 up counts as 'network', so `disable` treats it like a
 * lost answer: the change may have arrived.
 */
function problemOf(result: Exclude<ApiResult<unknown>, { kind: 'ok' }>): PushProblem {
  if (result.kind === 'network') return 'network';
  if (result.status === 429) return 'rate-limited';
  if (result.code === 'capacity') return 'capacity';
  if (result.status === 404) return 'unavailable';
  return result.status >= 500 ? 'network' : 'error';
}
