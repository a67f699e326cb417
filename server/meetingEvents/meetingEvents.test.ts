/*
 * Runs the server and drives it through the app's own api client, so that both sides' idea of an
 * event is tested together. Each test gets a new world, filled by `startingEvents`, and the
 * expected lists rest on what is set there: its order, authors and audiences. `control` signs
 * members in, and `publicSet` reads what needs no sign-in.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { EventBody } from '../../src/meetingEvents/editor/eventBody';
import {
  createMeetingEventsApi,
  type MeetingEventsApi,
} from '../../src/meetingEvents/meetingEventsApi';
import { parseEventsSet } from '../../src/meetingEvents/records/meetingEvent';
import { type Control, createControlClient } from '../controlClient';
import { type RunningServer, startServer } from '../startServer';
import { World } from '../world';
import { type Member, members } from '../worlds/members';

const { anna, ewa, marek, piotr } = members;
const EWAS_GROUP = 11;

let server: RunningServer;
let control: Control;
let api: MeetingEventsApi;

beforeEach(async () => {
  // Tests add and change events, so a world shared between them would make results depend on their
  // order.
  server = await startServer({ world: new World(), app: { folder: '/nowhere' } });
  control = createControlClient(server.url);
  api = createMeetingEventsApi(server.url);
});
afterEach(() => server.close());

async function accessOf(member: Member): Promise<string> {
  const { value } = await control('signIn', member.phone);
  return JSON.parse(value).access;
}

async function publicSet() {
  const response = await fetch(`${server.url}/api/meeting-events/public-set`);
  return parseEventsSet(await response.json())?.events;
}

/** An admin's view of Ewa's group. */
async function adminList(access: string) {
  const list = await api.adminList(access, EWAS_GROUP);
  // Throws with the whole answer in its message, so a failed test shows why.
  if (list.kind !== 'ok') throw new Error(JSON.stringify(list));
  return list.data;
}

test('everybody reads what is meant for them, and the app understands it', async () => {
  const titles = async (member: Member) => {
    const list = await api.viewerList(await accessOf(member), EWAS_GROUP);
    return list.kind === 'ok' && list.data.map(({ kind, reportable }) => [kind, reportable]);
  };
  const speaker = ['speaker', true];
  // Anna gets the events for all and for signed-in members; the third, for verified ones, reaches
  // Marek but not her.
  expect(await titles(anna)).toEqual([speaker, speaker]);
  expect(await titles(marek)).toEqual([speaker, ['member_anniversary', true], speaker]);
  // Ewa wrote these events herself, so for her none is reportable.
  expect((await titles(ewa)) || []).not.toContainEqual(speaker);
  // The one on a date that is called off is left out.
  expect((await publicSet())?.map(({ group_id }) => group_id)).toEqual([EWAS_GROUP, 26, 43]);
});

test('only a group’s admins change its events, and only on its open dates', async () => {
  const ewas = await accessOf(ewa);
  const { suggestion, results } = await adminList(ewas);
  // The suggested occurrence is one that the server accepts, so what is refused below is refused
  // for the reason under test.
  const body: EventBody = {
    slot_id: suggestion?.slot_id ?? 0,
    original_date: suggestion?.original_date ?? '',
    kind: 'group_anniversary',
    visibility: 'all',
    note: '',
  };
  const refused = { kind: 'error', status: 403 };
  for (const member of [anna, piotr]) {
    const access = await accessOf(member);
    expect(await api.create(access, EWAS_GROUP, body)).toMatchObject(refused);
    expect(await api.remove(access, EWAS_GROUP, results[0]?.id ?? '')).toMatchObject(refused);
    expect(await api.adminList(access, EWAS_GROUP)).toMatchObject(refused);
  }

  const create = async (given: Partial<EventBody>) => {
    const result = await api.create(ewas, EWAS_GROUP, { ...body, ...given });
    return result.kind === 'ok' && result.data;
  };
  const code = (text: string) => expect.objectContaining({ kind: 'problem', code: text });
  expect(await create({ slot_id: 101 })).toEqual(code('occurrence_unavailable'));
  expect(await create({ original_date: '2020-01-06' })).toEqual(code('occurrence_unavailable'));
  expect(await create({ kind: 'other', title: 'Pisz: jan@poczta.pl' })).toEqual(code('invalid'));
  // `years` isn't sent: the server counts them from the founding date and must come to the number
  // it suggested.
  expect(await create({})).toMatchObject({ kind: 'done', value: { years: suggestion?.years } });
  // The event from the step before makes this one a duplicate, and takes the suggestion away.
  expect(await create({})).toEqual(code('already_exists'));
  expect((await adminList(ewas)).suggestion).toBeNull();
});

test('a new kind leaves nothing of the old one in the public record', async () => {
  const ewas = await accessOf(ewa);
  const [jan] = (await adminList(ewas)).results.filter(({ first_name }) => first_name === 'Jan');
  // Visible to all, or the event wouldn't be in the public set that is read afterwards.
  const patch = { kind: 'other', title: 'Herbata', visibility: 'all' } as const;
  await api.update(ewas, EWAS_GROUP, jan?.id ?? '', { version: jan?.version ?? '', ...patch });
  // Jan's name and 12 years were stored before; `checkedContent` clears them because `other` has
  // no use for either.
  expect((await publicSet())?.find(({ id }) => id === jan?.id)).toMatchObject({
    title: 'Herbata',
    first_name: '',
    years: null,
  });
});
