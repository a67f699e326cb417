/*
 * Runs the automatic status from end to end against a fake phone and a fake presence service, with
 * timers moved by hand. Events go in through the phone, the snapshot, the flag or the app state;
 * the tests then read which signals were sent, what the ongoing notice shows and what the member
 * was told. Each test sets its fakes first and only then begins, because the controller starts
 * acting at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { AppState } from '@/device/appState.contract';
import type { CallEvent, OngoingTexts } from '@/device/callState.contract';
import type { ModuleFlagState } from '@/frame/config/moduleFlagState';
import { Listeners } from '@/frame/state/Listeners';
import type { BusySignal } from '../presenceApi';
import type { OwnAvailability } from '../records';
import type { PresenceService } from '../service/PresenceService';
import { failed, type PresenceFailure } from '../service/presenceFailure';
import { AutoStatusController } from './AutoStatusController';
import { inOrder } from './inOrder';

// Keeps the device's database module from being loaded, since there is no device under these
// tests.
vi.mock('@/device/database', () => ({}));

/**
 * The offset is written out, so the instant is the same in whatever time zone the tests run.
 */
const START = Date.parse('2026-12-10T17:00:00+01:00');

/**
 * An hour of availability as the server first reports it: not yet visible, and with no signal
 * counted.
 */
const own = (generation: string): OwnAvailability => ({
  kind: 'can_talk',
  visibility: 'members',
  expiresAt: START + 3_600_000,
  generation,
  visible: false,
  autoStatus: true,
  busy: false,
  seq: 0,
});

function createPhone() {
  const events = new Listeners<[CallEvent]>();
  const phone = {
    line: 'idle' as CallEvent['line'],
    shown: null as OngoingTexts | null,
    canServe: true,
    // Repeats the current line, so it serves both for a change and for the first event of a new
    // watch.
    tell: () =>
      events.call({
        line: phone.line,
        messenger: false,
        permission: 'granted',
        mono: performance.now(),
      }),
    call(line: CallEvent['line']) {
      phone.line = line;
      phone.tell();
    },
    state: {
      isPresent: () => true,
      // The first event comes before the start of watching has ended, so a session needn't wait
      // for one.
      startWatching: async () => phone.tell(),
      stopWatching: async () => undefined,
      onChange: events.add,
      startService: async (texts: OngoingTexts) => {
        // Refused before the texts are kept, so a failed start leaves nothing shown.
        if (!phone.canServe) throw new Error('Not now');
        phone.shown = texts;
      },
      updateService: async (texts: OngoingTexts) => {
        phone.shown = texts;
      },
      stopService: async () => {
        phone.shown = null;
      },
      hasPermission: async () => true,
      requestPermission: async () => true,
    },
  };
  return phone;
}

/**
 * Has only the methods these tests need; the cast hides that, so a call to another one would fail
 * at run time.
 */
function createPresence() {
  const listeners = new Listeners();
  const presence = {
    snapshot: { accountId: 'anna', status: 'ready', own: own('g1') as OwnAvailability | null },
    local: 'g1' as string | null,
    isOnline: true,
    notice: null as string | null,
    failure: null as PresenceFailure | null,
    signals: [] as BusySignal[],
    set(next: OwnAvailability | null) {
      presence.snapshot = { ...presence.snapshot, own: next };
      // This phone becomes the owner of whatever is set. A test about another phone's availability
      // changes the local generation by itself.
      presence.local = next?.generation ?? null;
      listeners.call();
    },
    service: {
      getSnapshot: () => presence.snapshot,
      subscribe: listeners.add,
      localGeneration: async () => presence.local,
      // Stands still while the timers move, so the availability never runs out by this clock.
      serverNow: () => START,
      isChanging: () => false,
      setAutoNotice: (notice: string) => {
        presence.notice = notice;
      },
      disable: async () => {
        // Offline nothing changes, neither the snapshot nor the listeners' knowledge.
        if (!presence.isOnline) return failed('network');
        presence.set(null);
        return { kind: 'ok', data: null };
      },
      signal: async (signal: BusySignal) => {
        // Noted before the failure is looked at, so signals that got no answer count too.
        presence.signals.push(signal);
        if (presence.failure) return failed(presence.failure);
        const { busy, seq, generation } = signal;
        // Echoes the signal as the new state: whoever is busy is hidden, whoever isn't is visible.
        const state = { ...own(generation), busy, seq, visible: !busy };
        return { kind: 'ok', data: { ...state, active: true, serverTime: START } };
      },
    } as unknown as PresenceService,
  };
  return presence;
}

let phone: ReturnType<typeof createPhone>;
let presence: ReturnType<typeof createPresence>;
let controller: AutoStatusController;
let flag: ModuleFlagState;
/**
 * Made once for all the tests, unlike the phone and the presence, which are new for each.
 */
const appStates = new Listeners<[AppState]>();

/**
 * Moves no time, but lets waiting promises and timers due now run.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);
const said = () => presence.signals.map(({ busy }) => busy);

async function begin() {
  controller = new AutoStatusController({
    presence: presence.service,
    phone: inOrder(phone.state),
    monotonicNow: () => performance.now(),
    foreground: { current: () => 'active', subscribe: appStates.add },
    flag: () => flag,
  });
  await settle();
}

beforeEach(() => {
  vi.useFakeTimers();
  phone = createPhone();
  presence = createPresence();
  flag = 'enabled';
});
afterEach(() => {
  // Goes first, while the fake clock is still the one in force.
  controller.dispose();
  vi.useRealTimers();
});

test('a quiet phone makes the member visible at once, and a call hides them until it ends', async () => {
  await begin();
  expect(said()).toEqual([false]);
  expect(phone.shown?.title).toBe('Jesteś widoczny jako dostępny');
  phone.call('ringing');
  await settle();
  expect(phone.shown?.body).toContain('Teraz nie widać Cię na liście');
  phone.call('offhook');
  phone.call('idle');
  await settle();
  // Three signals for four events: picking up after the ringing changes nothing, as the member
  // already counts as busy.
  expect(presence.signals.map(({ seq }) => seq)).toEqual([1, 2, 3]);
  expect(said()).toEqual([false, true, false]);
  // The heartbeat comes 60 seconds after the last answer, which makes the fourth signal.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(said()).toHaveLength(4);
});

test('a signal without an answer is sent again, and nobody claims to be visible meanwhile', async () => {
  await begin();
  presence.failure = 'network';
  phone.call('offhook');
  // Just past the 120 seconds for which an answer that the member is visible may be believed. The
  // retries in between fail and don't prolong it.
  await vi.advanceTimersByTimeAsync(121_000);
  expect(phone.shown?.body).toContain('Nie udało się potwierdzić');
  presence.failure = null;
  // Retries come every 15 seconds, so one falls due within this step, at 135 seconds.
  await vi.advanceTimersByTimeAsync(15_000);
  expect(said().at(-1)).toBe(true);
  expect(phone.shown?.body).toContain('Teraz nie widać');
});

test('an extension goes on with the same service; the end stops everything', async () => {
  await begin();
  presence.set(own('g2'));
  await settle();
  // Numbers begin again with a new generation: nothing sent and nothing counted give max(0, 0) + 1
  // = 1.
  expect(presence.signals.at(-1)).toMatchObject({ generation: 'g2', seq: 1 });
  presence.set(null);
  await settle();
  expect(phone.shown).toBeNull();
  const before = said().length;
  phone.call('offhook');
  // Twice the heartbeat, so a timer left behind would show itself.
  await vi.advanceTimersByTimeAsync(120_000);
  expect(said()).toHaveLength(before);
});

test('without the service the member is switched off, and only told so once that is true', async () => {
  phone.canServe = false;
  // Two failures at once: the service can't start, and switching off doesn't reach the server
  // either.
  presence.isOnline = false;
  await begin();
  expect(presence.notice).toBeNull();
  presence.isOnline = true;
  // Coming to the front is what makes the controller try again.
  appStates.call('active');
  await settle();
  expect(presence.notice).toBe('service-failed');
  expect(presence.snapshot.own).toBeNull();
});

test('only a plain no of the server ends it', async () => {
  // Not knowing the flag isn't a no, so the service starts all the same.
  flag = 'unknown';
  await begin();
  expect(phone.shown).not.toBeNull();
  flag = 'disabled';
  // Called by hand, since the flag is a plain variable here and nobody announces its change.
  controller.evaluate();
  await settle();
  expect(presence.notice).toBe('auto-off');
});

test('the availability of another phone is none of this one’s business', async () => {
  // The snapshot still says g1, but this phone holds another generation, so it sends nothing and
  // starts no service.
  presence.local = 'older';
  await begin();
  expect(said()).toEqual([]);
  expect(phone.shown).toBeNull();
});
