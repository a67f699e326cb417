import type { VisibleUntil } from '@/account/SignOut';
import { inTime } from '@/frame/state/timeLimit';
import type { BusySignal, EnableRequest, PresenceApi } from '../presenceApi';
import type { AvailabilityState, OwnAvailability } from '../records';
import type { PresenceState } from './PresenceState';
import { failed, type PresenceResult } from './presenceFailure';
import type { ServerClock } from './ServerClock';
import type { LocalGeneration, SwitchedOnHere } from './SwitchedOnHere';

/** A member who signs out doesn't wait longer for a slow server. */
const LOGOUT_DISABLE_MAX_MS = 3000;

export type OwnResult = PresenceResult<OwnAvailability | null>;

export type Wish = Omit<EnableRequest, 'generation'>;

interface Parts {
  api: PresenceApi;
  state: PresenceState;
  local: SwitchedOnHere;
  clock: ServerClock;
  randomUUID: () => string;
}

/**
 * Asks the server to show the member, to hide them, and how things stand. `switchOn` and
 * `switchOff` are steps of a change that has its turn already.
 */
export class OwnWrites {
  constructor(private readonly parts: Parts) {}

  async check(): Promise<OwnResult> {
    const { api, state, local } = this.parts;
    const mayApply = state.beginCheck();
    const isSameMember = state.sameMember();
    const record = await local.read(state.getSnapshot().accountId);
    const result = await state.call(api.getState);
    if (!isSameMember()) return failed('signed-out');
    if (!mayApply()) {
      return result.kind === 'ok' ? { kind: 'ok', data: state.getSnapshot().own } : result;
    }
    if (result.kind === 'ok') return { kind: 'ok', data: await state.apply(result.data) };
    state.doubt(result.reason, record);
    return result;
  }

  /** A step of a change, which no other answer can overtake. */
  async readForChange(): Promise<OwnResult> {
    const { api, state } = this.parts;
    const result = await state.call(api.getState);
    return result.kind === 'ok' ? { kind: 'ok', data: await state.apply(result.data) } : result;
  }

  /** After a change that went well there is nothing to doubt, whatever becomes of this check. */
  async lookAgain() {
    const { api, state } = this.parts;
    const mayApply = state.beginCheck();
    const result = await state.call(api.getState);
    if (result.kind === 'ok' && mayApply()) await state.apply(result.data);
  }

  async signal(signal: BusySignal): Promise<PresenceResult<AvailabilityState>> {
    const { api, state } = this.parts;
    const mayApply = state.beginCheck();
    const result = await state.call((access) => api.signal(access, signal));
    if (!mayApply()) return result;
    if (result.kind === 'ok') {
      await state.apply(result.data);
    } else if (result.reason === 'consents' || result.reason === 'profile') {
      const { own } = state.getSnapshot();
      // The server no longer lists whoever owes it something.
      if (own?.generation === signal.generation && own.autoStatus && (own.visible || own.busy)) {
        state.changeOwn({ ...own, visible: false, busy: false });
      }
    }
    return result;
  }

  /** `skipped`: the meetings that the member stays away from for this availability. */
  async switchOn(
    wish: Wish,
    skipped: number[],
    clampedByMeetingAt: number | null,
  ): Promise<OwnResult> {
    const { api, state, local, randomUUID } = this.parts;
    const { accountId, pending } = state.getSnapshot();
    if (accountId === null) return failed('signed-out');
    const isSameMember = state.sameMember();
    const before = await local.read(accountId);
    const generation = randomUUID();
    state.noteClamp(generation, clampedByMeetingAt);
    // Stored before it is sent: the app may end before the answer comes.
    await local.write({ accountId, generation, skipped });

    const send = () => state.call((access) => api.enable(access, { generation, ...wish }));
    let result = await send();
    const hasNoAnswer = result.kind === 'failed' && result.reason === 'network';
    if (hasNoAnswer && isSameMember()) result = await send();
    if (!isSameMember()) return failed('signed-out');

    if (result.kind === 'ok') return { kind: 'ok', data: await state.apply(result.data) };
    if (!hasNoAnswer) {
      await local.write(before);
      return result;
    }
    const replaced = generationsOf(before, pending).filter((other) => other !== generation);
    state.doubtGeneration(generation, replaced, 'enable', 'network');
    return failed('network');
  }

  /** Switches off all that the server may be running, here or from another phone. */
  async switchOff(): Promise<PresenceResult<null>> {
    const { state, local } = this.parts;
    const { accountId, own, pending } = state.getSnapshot();
    const record = await local.read(accountId);
    const generations = new Set(generationsOf(record, pending));
    if (own) generations.add(own.generation);
    return this.remove([...generations], record);
  }

  /**
   * Hides the member before their session ends, as far as this phone has shown them, or `all` of
   * what is known; answers until when others may still see them if that didn't work.
   */
  async beforeLogout({ all = false } = {}): Promise<VisibleUntil> {
    const { state, local, clock } = this.parts;
    const { accountId, own, pending } = state.getSnapshot();
    const generations = generationsOf(await local.read(accountId), pending);
    if (all && own && !generations.includes(own.generation)) generations.push(own.generation);
    if (generations.length === 0 && !state.writing) {
      // Another phone's, or this one's that it could not put on record.
      if (own && own.expiresAt > clock.now()) return { until: own.expiresAt };
      return accountId === null && local.leftVisible ? { until: null } : null;
    }
    // While a change is in doubt, so is the end.
    const isSettled = !pending && !state.writing;
    const until = isSettled && own && generations.includes(own.generation) ? own.expiresAt : null;
    if (until !== null && until <= clock.now()) return null;

    const hiding = state.write(async () => {
      const record = await local.read(accountId);
      const later = generationsOf(record, state.getSnapshot().pending);
      return this.remove([...new Set([...generations, ...later])], record);
    });
    const result = await inTime(LOGOUT_DISABLE_MAX_MS, hiding).catch(() => failed('network'));
    const isHidden = result.kind === 'ok' || result.reason === 'unavailable';
    return isHidden ? null : { until };
  }

  private async remove(
    generations: string[],
    record: LocalGeneration | null,
  ): Promise<PresenceResult<null>> {
    const { api, state, local } = this.parts;
    for (const generation of generations) {
      const result = await state.call((access) => api.disable(access, generation));
      if (result.kind === 'failed') {
        if (result.reason === 'network') state.doubt('network', record);
        return result;
      }
    }
    state.drop(generations);
    if (record && generations.includes(record.generation)) await local.write(null);
    return { kind: 'ok', data: null };
  }
}

const generationsOf = (
  record: LocalGeneration | null,
  pending: { generation: string; replaces: string[] } | null,
): string[] => [
  ...new Set([
    ...(record ? [record.generation] : []),
    ...(pending ? [pending.generation, ...pending.replaces] : []),
  ]),
];
