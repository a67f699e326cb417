/*
 * Runs the app's own panel client against a real server, so that the two sides are tested on the
 * same requests and records. Before each test a new World and server are started, and the control
 * client, which works beside the panel's API, signs members in and shows what has been published.
 * A test gets an access token first, then calls the API as that member. Successful answers go
 * through read, and refusals are compared with refused.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { newProposalForm, proposalBody } from '../../../src/admin/meetings/forms/proposalForm';
import { createMeetingPanelApi, type MeetingPanelApi } from '../../../src/admin/meetings/panelApi';
import type { ApiResult } from '../../../src/api/call';
import { type Control, createControlClient } from '../../controlClient';
import { type RunningServer, startServer } from '../../startServer';
import { World } from '../../world';
import { type Member, members } from '../../worlds/members';

const { anna, marek, ewa } = members;
/**
 * Both ids must match the seeded world: the slot belongs to this group, and the tests about dates
 * and joining need it to have upcoming dates and a place to join online.
 */
const EWAS_GROUP = 11;
const EWAS_HYBRID_SLOT = 1102;

let server: RunningServer;
let control: Control;
let api: MeetingPanelApi;

beforeEach(async () => {
  // A new World for each test keeps closed groups, renamed groups and accepted proposals from
  // reaching the next one.
  server = await startServer({ world: new World(), app: { folder: '/nowhere' } });
  control = createControlClient(server.url);
  api = createMeetingPanelApi(server.url);
});
afterEach(() => server.close());

async function accessOf(member: Member): Promise<string> {
  const { value } = await control('signIn', member.phone);
  return JSON.parse(value).access;
}

/**
 * Unwraps an answer or fails with its whole content, so a refused call shows its code in the test
 * output. A conflict or an earlier decision still arrives here as data with a code, which is why
 * some tests read it and then look at that code.
 */
async function read<Data>(result: Promise<ApiResult<Data>>): Promise<Data> {
  const answer = await result;
  if (answer.kind !== 'ok') throw new Error(JSON.stringify(answer));
  return answer.data;
}

/**
 * Matches the code and status and leaves the other fields of the answer open.
 */
const refused = (code: string, status = 403) => expect.objectContaining({ code, status });

test('the app understands every record that it may read', async () => {
  const access = await accessOf(marek);
  const { results } = await read(api.managed(access, '', 1));
  expect(results.length).toBe(20);
  // Reading is itself the check here: read throws as soon as the client reports anything but ok
  // for one of these groups.
  for (const groupId of [EWAS_GROUP, 41, 44, 51, 52, 53]) {
    await read(api.editor(access, groupId));
    await read(api.history(access, groupId, null));
    await read(api.reports(access, groupId, null));
  }
  expect((await read(api.options(access))).regions).toHaveLength(16);
  expect((await read(api.reviewProposals(access, 'pending', null))).results).toHaveLength(3);
  expect((await read(api.myProposals(access))).results).toEqual([]);
  // toMatchObject also compares the length of arrays, so this group must have exactly one admin,
  // and it is not Marek.
  expect(await read(api.meetingAdmins(access, EWAS_GROUP))).toMatchObject([{ isMe: false }]);
});

test('each right is checked for the group in question', async () => {
  const annas = await accessOf(anna);
  const ewas = await accessOf(ewa);
  const mareks = await accessOf(marek);
  const closed = {
    status: 'closed',
    note: '',
    suspended_until: null,
    moved_to_group_id: null,
  } as const;
  expect(await api.managed(annas, '', 1)).toEqual(refused('forbidden'));
  expect(await api.editor(ewas, 12)).toEqual(refused('forbidden'));
  expect(await api.reviewProposals(ewas, 'pending', null)).toEqual(refused('forbidden'));
  // A slot is looked for in the group that the right was checked for.
  expect(await api.cancelOccurrence(ewas, EWAS_GROUP, 1201, 1, '')).toEqual(
    refused('not_found', 404),
  );
  // The order counts: Ewa may close her group but not open it again, so the closure has to succeed
  // before her refusal and Marek's success mean anything.
  await read(api.setStatus(ewas, EWAS_GROUP, closed));
  const reopened = { ...closed, status: 'active' as const };
  expect(await api.setStatus(ewas, EWAS_GROUP, reopened)).toEqual(refused('forbidden'));
  expect(await read(api.setStatus(mareks, EWAS_GROUP, reopened))).toMatchObject({ kind: 'done' });
});

test('a change reaches everybody, unless somebody else came first', async () => {
  const access = await accessOf(ewa);
  const { group } = await read(api.editor(access, EWAS_GROUP));
  // The group is confirmed after its version was read and before that version is used, so the
  // update below passes only if confirming leaves the version as it was.
  await read(api.confirm(access, EWAS_GROUP));
  const change = { version: group.version, name: 'Nowy Dzień' };
  expect(await read(api.updateGroup(access, EWAS_GROUP, change))).toMatchObject({ kind: 'done' });
  const { groups } = await control('publishedMeetings');
  expect(groups.find(({ id }) => id === EWAS_GROUP)?.name).toBe('Nowy Dzień');

  // The same change goes out again with the version that the first one used up. The conflict
  // brings the current state, which already has the new name.
  expect(await read(api.updateGroup(access, EWAS_GROUP, change))).toMatchObject({
    code: 'version_conflict',
    state: { group: { name: 'Nowy Dzień' } },
  });
});

test('a date is called off and comes back, and leaves the slot as it was', async () => {
  const access = await accessOf(ewa);
  // Reads the slot from the server again at each call, so the comparisons below are between
  // separate answers.
  const slotNow = async () => {
    const { slots } = await read(api.editor(access, EWAS_GROUP));
    const slot = slots.find(({ id }) => id === EWAS_HYBRID_SLOT);
    if (!slot?.upcoming[0]) throw new Error('The slot has no dates');
    return { version: slot.version, next: slot.upcoming[0] };
  };
  const before = await slotNow();
  const { occurrence_id, original_date } = before.next;
  const published = async () =>
    (await control('publishedMeetings')).occurrences.find(({ id }) => id === occurrence_id);

  await read(
    api.cancelOccurrence(access, EWAS_GROUP, EWAS_HYBRID_SLOT, occurrence_id, 'Awaria prądu.'),
  );
  expect(await published()).toMatchObject({ status: 'cancelled', note: 'Awaria prądu.' });
  // Calling off a date must not move the slot's version, or an admin with the slot open for
  // editing would get a conflict on saving.
  expect((await slotNow()).version).toBe(before.version);
  await read(api.restoreOccurrence(access, EWAS_GROUP, EWAS_HYBRID_SLOT, original_date));
  expect(await published()).toMatchObject({ status: 'scheduled', note: '' });
  // Equality covers the version and the whole next date, so nothing of the cancellation may
  // remain.
  expect(await slotNow()).toEqual(before);
});

test('nobody is shown how to join online', async () => {
  const access = await accessOf(ewa);
  const { slots } = await read(api.editor(access, EWAS_GROUP));
  const version = slots.find(({ id }) => id === EWAS_HYBRID_SLOT)?.version ?? '';
  // One secret is replaced and another emptied, to see how the log treats both.
  const patch = {
    version,
    replace_custom_rule: false,
    access: { passcode: 'tajne', meeting_id: '' },
  };
  const state = await read(api.updateSlot(access, EWAS_GROUP, EWAS_HYBRID_SLOT, patch));
  const history = await read(api.history(access, EWAS_GROUP, null));
  // The log compares whether a value is there. The meeting id goes from true to false, while the
  // passcode is there before and after, so its replacement isn't listed.
  expect(history.results[0]?.changes).toEqual({ 'access.meeting_id': [true, false] });
  expect(JSON.stringify([state, history])).not.toMatch(/tajne|pogoda/);
});

test('one proposal makes one group, however often it is sent or accepted', async () => {
  const annas = await accessOf(anna);
  const mareks = await accessOf(marek);
  const form = newProposalForm('AH');
  form.group.name = 'Pod Kasztanem';
  // A form that meets in a place needs a city, so each slot gets one before the body is made.
  form.slots = form.slots.map((slot) => ({
    ...slot,
    location: { ...slot.location, city: 'Kraków' },
  }));
  const { body } = proposalBody(form, 'b0000000-0000-4000-8000-000000000900');
  if (!body) throw new Error('The form has errors');
  const first = await read(api.submitProposal(annas, body));
  // The body has the same client_ref, so the server returns the stored proposal instead of adding
  // a second.
  expect(await read(api.submitProposal(annas, body))).toEqual(first);
  const id = first.kind === 'done' ? first.value.id : '';

  expect(await api.acceptProposal(annas, id)).toEqual(refused('forbidden'));
  // Anna isn't verified, so the group is listed but she doesn't get the role.
  expect(await read(api.acceptProposal(mareks, id))).toMatchObject({
    value: { proposer_role: 'not_granted', proposer_role_reason: 'not_verified' },
  });
  expect(await read(api.acceptProposal(mareks, id))).toMatchObject({ code: 'already_decided' });
  const { groups } = await control('publishedMeetings');
  expect(groups.filter(({ name }) => name === 'Pod Kasztanem')).toHaveLength(1);
});
