/*
 * Runs the real service and port over a fake phone and checks what would be heard as well as the
 * state shown. Before each test the fake gets new handlers and a local voice, and the service
 * looks at availability, without which a start does nothing. Tests steer the phone by replacing
 * `status` and `answerSpeak` and by sending events through `report`, which reaches the service
 * only once a first start has subscribed it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Speech, SpeechEventName } from '@/device/speech.contract';
import type { SpeechRecord, SpeechTarget } from '../speech/speechText';
import { ListenService } from './ListenService';
import { createSpeechPort } from './speechPort';

const RATE = 1;
const text = (id: number, changes: Partial<SpeechRecord> = {}): SpeechRecord => ({
  target: { kind: 'article', id } satisfies SpeechTarget,
  chunks: ['a', 'b', 'c'],
  digest: 'first',
  ...changes,
});

let service: ListenService;
/** What the phone is speaking now, as whoever sits beside it would hear. */
let heard: { chunks: string[]; index: number; rate: number } | null;
let session: number;
let status: unknown;
let answerSpeak: () => Promise<unknown>;
let report: (event: SpeechEventName, payload?: object) => void;

const state = () => service.getSnapshot().state;

beforeEach(async () => {
  heard = null;
  session = 0;
  status = { engine: 'ok', voice: 'local' };
  answerSpeak = async () => session;
  const handlers = new Map<SpeechEventName, (payload: unknown) => void>();
  // A payload may bring its own session, which overrides the current one; that is how a test sends
  // a late event.
  report = (event, payload) => handlers.get(event)?.({ session, ...payload });
  const phone: Speech = {
    isPresent: () => true,
    status: async () => status,
    async speak(chunks, index, rate) {
      // Counted before the answer is awaited, so a `report` from inside `answerSpeak` already
      // carries the new session.
      session += 1;
      const answer = await answerSpeak();
      heard = { chunks, index, rate };
      return answer;
    },
    async stop() {
      heard = null;
    },
    openVoiceSettings: async () => true,
    subscribe: (event, handler) => handlers.set(event, handler),
  };
  service = new ListenService(createSpeechPort(phone));
  await service.refreshAvailability();
});

test('a text is read to its end, and then begins anew', async () => {
  await service.start(text(1), RATE);
  expect(state()).toMatchObject({ kind: 'playing', index: 0, total: 3 });
  report('onChunkStart', { index: 2 });
  // With three chunks the last index is 2, so 3 is ignored; the report after it is ignored because
  // session 0 isn't the current 1.
  report('onChunkStart', { index: 3 });
  report('onChunkStart', { index: 0, session: 0 });
  expect(state()).toMatchObject({ index: 2 });
  report('onDone');
  expect(state()).toEqual({ kind: 'idle', notice: null });
  expect(service.resumeIndex(text(1))).toBeNull();
});

test('each text keeps its place until it changes', async () => {
  await service.start(text(1), RATE);
  report('onChunkStart', { index: 1 });
  // Switching texts saves the place of the first, 1, without a pause.
  await service.start(text(2), RATE);
  expect(service.resumeIndex(text(1))).toBe(1);
  expect(service.resumeIndex(text(1, { digest: 'second' }))).toBeNull();
  await service.leave({ kind: 'article', id: 1 });
  expect(state().kind).toBe('playing');
  await service.leave({ kind: 'article', id: 2 });
  expect(state().kind).toBe('paused');
  expect(heard).toBeNull();
  await service.start(text(1), RATE);
  expect(heard?.index).toBe(1);
  await service.textChanged(text(1, { digest: 'second' }));
  expect(heard).toBeNull();
});

test('nothing is read behind the back of a stop', async () => {
  let answer = (_: number) => {};
  answerSpeak = () =>
    new Promise((resolve) => {
      answer = resolve;
    });
  const started = service.start(text(1, { protected: true }), RATE);
  await vi.waitFor(() => expect(session).toBe(1));
  // Dropped, since the first start is still under way; otherwise the phone would be asked to speak
  // a third time.
  service.start(text(1), RATE);
  const faster = service.changeRate(1.5);
  const released = service.releaseProtected();
  answer(1);
  await started;
  // The queued rate change speaks again as session 2 and sets a new `answer`. Calling it sooner
  // would only resolve the first promise again and leave the second one hanging.
  await vi.waitFor(() => expect(session).toBe(2));
  answer(2);
  await Promise.all([faster, released]);
  expect(heard).toBeNull();
  expect(state()).toEqual({ kind: 'idle', notice: null });
  expect(session).toBe(2);
});

test('events that come before the phone names their run count all the same', async () => {
  answerSpeak = async () => {
    report('onChunkStart', { index: 1 });
    // Held back with the chunk event until session 1 is named, then dropped because it belongs to
    // session 0.
    report('onDone', { session: 0 });
    return session;
  };
  await service.start(text(1), RATE);
  expect(state()).toMatchObject({ kind: 'playing', index: 1 });
});

test('another rate goes on from the same place, and only while reading', async () => {
  await service.start(text(1), RATE);
  report('onChunkStart', { index: 1 });
  await service.changeRate(1.5);
  expect(heard).toMatchObject({ index: 1, rate: 1.5 });
  await service.pause();
  await service.changeRate(0.75);
  expect(heard).toBeNull();
});

// An offline error gives 'network' only at the chunk where speaking began, here 0; without
// `online`, or at index 1, it gives 'error'.
test.each([
  ['network', 'onError', { index: 0, code: 'x', online: false }],
  ['error', 'onError', { index: 0, code: 'x' }],
  ['error', 'onError', { index: 1, code: 'x', online: false }],
  ['noisy', 'onInterrupted', { reason: 'noisy' }],
] as const)('the notice "%s" after %s with %o', async (notice, event, payload) => {
  // With the local voice set before each test, the offline case would end as 'error' too.
  status = { engine: 'ok', voice: 'unknown_local' };
  await service.refreshAvailability();
  await service.start(text(1), RATE);
  report(event, payload);
  expect(state()).toMatchObject({ kind: 'paused', notice });
  service.dismissNotice();
  expect(state()).toMatchObject({ kind: 'paused', notice: null });
});

test('a start that fails says why, and looks whether the voice is still there', async () => {
  answerSpeak = () => Promise.reject(Object.assign(new Error(), { code: 'focus_denied' }));
  await service.start(text(1), RATE);
  expect(state()).toEqual({ kind: 'idle', notice: 'focus_denied' });
  // Not a number, so the port answers 'start_failed' and the service asks for the status again,
  // where the unknown voice 'robot' is read as 'none'.
  answerSpeak = async () => 'nonsense';
  status = { engine: 'ok', voice: 'robot' };
  await service.start(text(1), RATE);
  expect(service.getSnapshot()).toEqual({
    state: { kind: 'idle', notice: 'start_failed' },
    availability: { kind: 'unavailable', reason: 'no_voice' },
  });
});
