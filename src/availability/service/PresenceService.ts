import type { VisibleUntil } from '@/account/SignOut';
import type { AppStateSource } from '@/device/appState.contract';
import type { Clock } from '@/device/clock.contract';
import type { Observable } from '@/frame/state/useSnapshot';
import type { KvStore } from '@/frame/storage/keyValueStore';
import { presenceAutoStatusKey } from '@/frame/storage/privateKeys';
import type { RemindersEngine } from '@/reminders/engine/RemindersEngine';
import { MeetingWatch, type PresenceMeetingState } from '../meetings/MeetingWatch';
import type { BusySignal, PresenceApi } from '../presenceApi';
import type { AvailablePerson, Kind, PeoplePage } from '../records';
import { type OwnResult, OwnWrites, type Wish } from './OwnWrites';
import { type PresenceAccount, PresenceState } from './PresenceState';
import type { PresenceResult } from './presenceFailure';
import { ServerClock } from './ServerClock';
import { StoredSwitch } from './StoredSwitch';
import { SwitchedOnHere } from './SwitchedOnHere';

const MAX_PAGES = 4;

/** Why the app itself has switched the availability off. */
export type AutoNotice = 'auto-off' | 'service-failed';

interface PresenceOptions {
  api: PresenceApi;
  account: PresenceAccount;
  store: KvStore;
  clock: Clock;
  randomUUID: () => string;
  /** For the order of one visit to a list. */
  randomSeed: () => string;
  meetings: Pick<RemindersEngine, 'meetingEntries' | 'subscribe'>;
  foreground: AppStateSource;
}

/** The one owner of the member's own availability to talk, and the way to everybody else's. */
export class PresenceService {
  readonly newSeed: () => string;
  private readonly api: PresenceApi;
  private readonly clock: ServerClock;
  private readonly local: SwitchedOnHere;
  private readonly state: PresenceState;
  private readonly writes: OwnWrites;
  private readonly meetings: MeetingWatch;
  private readonly autoSetting: StoredSwitch;
  private notice: AutoNotice | null = null;

  constructor(options: PresenceOptions) {
    const { api, account, store } = options;
    this.api = api;
    this.newSeed = options.randomSeed;
    this.clock = new ServerClock(options.clock);
    this.local = new SwitchedOnHere(store);
    this.autoSetting = new StoredSwitch(store, presenceAutoStatusKey());
    const shared = { ...options, clock: this.clock, local: this.local };
    this.state = new PresenceState(shared);
    this.writes = new OwnWrites({ ...shared, state: this.state });
    this.meetings = new MeetingWatch({
      ...shared,
      phoneNow: options.clock.now,
      state: this.state,
      writes: this.writes,
    });
    account.subscribe(() => {
      if (this.state.followAccount()) this.forgetMember();
    });
  }

  readonly getSnapshot = () => this.state.getSnapshot();
  readonly subscribe = (listener: () => void) => this.state.subscribe(listener);

  /** What the member's own meetings mean for it. */
  readonly meetingState: Observable<PresenceMeetingState> = {
    getSnapshot: () => this.meetings.getSnapshot(),
    subscribe: this.subscribe,
  };

  readonly autoNotice: Observable<AutoNotice | null> = {
    getSnapshot: () => this.notice,
    subscribe: this.subscribe,
  };

  /** The server's time, by which every availability ends. */
  readonly serverNow = () => this.clock.now();

  // The member's own availability

  /** What this phone has switched on for the member. */
  async localGeneration(): Promise<string | null> {
    const record = await this.local.read(this.getSnapshot().accountId);
    return record?.generation ?? null;
  }

  /** A change of the member's own availability is under way. */
  isChanging(): boolean {
    return this.state.writing;
  }

  async refreshOwn(): Promise<OwnResult> {
    const result = await this.writes.check();
    if (result.kind === 'ok') this.meetings.reconcile();
    return result;
  }

  /** `skip`: meetings of their own that the member won't attend. */
  enable(wish: Wish, skip: readonly number[] = []): Promise<OwnResult> {
    return this.state.write(async () => {
      const plan = await this.meetings.plan(wish.duration, skip);
      if (!plan.duration) return { kind: 'failed', reason: 'in-meeting' };
      const result = await this.writes.switchOn(
        { ...wish, duration: plan.duration },
        plan.skipped,
        plan.clampedByMeetingAt,
      );
      if (result.kind === 'ok') {
        this.meetings.setNotice(plan.readFailed ? { type: 'read-failed' } : null);
        this.setAutoNotice(null);
      }
      return result;
    });
  }

  async disable(): Promise<PresenceResult<null>> {
    const result = await this.state.write(() => this.writes.switchOff());
    if (result.kind === 'ok') {
      this.meetings.setNotice(null);
      // Another phone may have switched on a newer one.
      this.writes.lookAgain();
    }
    return result;
  }

  /** Forgets an availability whose time is over. */
  readonly expireIfDue = () => {
    const { own, accountId } = this.getSnapshot();
    if (!own || own.expiresAt > this.serverNow()) return;
    this.state.changeOwn(null);
    this.meetings.ended();
    this.local.read(accountId).then((record) => {
      if (record?.generation === own.generation) return this.local.write(null);
    });
  };

  // The automatic status

  signal(signal: BusySignal) {
    return this.writes.signal(signal);
  }

  setAutoNotice(notice: AutoNotice | null) {
    if (this.notice === notice) return;
    this.notice = notice;
    this.state.tell();
  }

  /** The member's last choice. */
  getAutoSetting(): Promise<boolean> {
    return this.autoSetting.get();
  }

  setAutoSetting(isOn: boolean): Promise<void> {
    return this.autoSetting.set(isOn);
  }

  // The member's own meetings

  setMeetingSetting(isOn: boolean): Promise<void> {
    return this.meetings.setSetting(isOn);
  }

  reconcileMeetings(): Promise<void> {
    return this.meetings.reconcile();
  }

  // Other people

  /** Everybody or nobody: a part of the list would pass for the whole. */
  async people(kind: Kind, seed: string): Promise<PresenceResult<AvailablePerson[]>> {
    const people = new Map<string, AvailablePerson>();
    let cursor: string | null = null;
    for (let page = 1; page <= MAX_PAGES; page++) {
      const result = await this.peoplePage(kind, seed, cursor);
      if (result.kind === 'failed') return result;
      const { items, serverTime, nextCursor } = result.data;
      if (page === 1) this.clock.heard(serverTime);
      for (const person of items) {
        if (!people.has(person.personId)) people.set(person.personId, person);
      }
      if (nextCursor === null) break;
      cursor = nextCursor;
    }
    return { kind: 'ok', data: [...people.values()] };
  }

  private peoplePage(
    kind: Kind,
    seed: string,
    cursor: string | null,
  ): Promise<PresenceResult<PeoplePage>> {
    return this.state.call((access) => this.api.people(access, kind, seed, cursor));
  }

  /** How many can talk, for people without an account; null when nobody knows. */
  async count(): Promise<number | null> {
    const result = await this.api.count();
    return result.kind === 'ok' ? result.data : null;
  }

  // Signing out

  beforeLogout(options?: { all: boolean }): Promise<VisibleUntil> {
    return this.writes.beforeLogout(options);
  }

  async onSignedOut() {
    this.state.forget(null);
    this.forgetMember();
    await this.local.signedOut();
  }

  private forgetMember() {
    this.meetings.forget();
    this.setAutoNotice(null);
  }
}
