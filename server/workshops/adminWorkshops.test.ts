/*
 * Checks the admin endpoints for workshops through the app's own API client, against a real
 * server. One test tries what different members may reach, the other opens every workshop that the
 * main admin's lists show. Each test gets a new world and server, so changes don't carry over.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import {
  createWorkshopsAdminApi,
  type WorkshopsAdminApi,
} from '../../src/workshops/admin/workshopsAdminApi';
import { createControlClient } from '../controlClient';
import { type RunningServer, startServer } from '../startServer';
import { World } from '../world';
import { type Member, members } from '../worlds/members';

/**
 * These ids belong to workshops a new `World` starts with, and the expectations below hang on what
 * those are.
 */
const OWN_DRAFT = 11;
const OF_ANOTHER_FELLOWSHIP = 10;
const HISTORICAL = 9;

let server: RunningServer;
let api: WorkshopsAdminApi;

beforeEach(async () => {
  // No test here asks for a file of the app, so the folder needn't exist.
  server = await startServer({ world: new World(), app: { folder: '/nowhere' } });
  api = createWorkshopsAdminApi(server.url);
});
afterEach(() => server.close());

async function accessOf({ phone }: Member): Promise<string> {
  // Signs in through the control client, without a code; its `value` is JSON text that holds the
  // access token.
  const { value } = await createControlClient(server.url)('signIn', phone);
  return JSON.parse(value).access;
}

test('only a main admin of the whole fellowship reaches its workshops', async () => {
  const forbidden = { status: 403, code: 'forbidden' };
  const missing = { status: 404, code: 'not_found' };
  expect(await api.managed(await accessOf(members.ewa), 'drafts')).toMatchObject(forbidden);

  const regional = await accessOf(members.halina);
  // The options come back without any community instead of a refusal, while a workshop by its id
  // is answered as if it didn't exist.
  expect(await api.options(regional)).toMatchObject({ kind: 'ok', data: { communities: [] } });
  expect(await api.unpublish(regional, OWN_DRAFT)).toMatchObject(missing);

  const access = await accessOf(members.marek);
  expect(await api.editor(access, OF_ANOTHER_FELLOWSHIP)).toMatchObject(missing);
  const stolen = await api.update(access, OWN_DRAFT, { community: 'AA', version: '1' });
  expect(stolen).toMatchObject({ data: { status: 409, code: 'forbidden_target' } });
  const rewritten = await api.deletePoster(access, HISTORICAL);
  expect(rewritten).toMatchObject({ data: { status: 409, code: 'historical' } });
});

test('the app understands every workshop', async () => {
  const access = await accessOf(members.marek);
  // One pass for each tab that the server sorts workshops into.
  for (const state of ['current', 'drafts', 'archived'] as const) {
    const list = await api.managed(access, state);
    if (list.kind !== 'ok') throw new Error(`The list "${state}" can't be read`);
    // With an empty list the loop below would check nothing and the test would still pass.
    expect(list.data.length).toBeGreaterThan(0);
    for (const { id } of list.data) {
      expect(await api.editor(access, id)).toMatchObject({ kind: 'ok' });
      expect(await api.preview(access, id)).toMatchObject({ kind: 'ok' });
    }
  }
});
