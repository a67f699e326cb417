/*
 * Checks how typed forms become request bodies and how the edits of two admins are merged. The
 * cases start from one stored `record`, over which `typed` lays the admin's changes, so a table
 * row names only what differs and what should come of it.
 */
import { expect, test } from 'vitest';
import type { AdminWorkshop } from '../records/adminWorkshop';
import { rebaseForm } from './rebaseForm';
import { createBody, formOf, hasChanges, patchBody, type WorkshopForm } from './workshopForm';

const record: AdminWorkshop = {
  id: 1,
  title: 'Krok Czwarty',
  community: { code: 'AH', name: 'Anonimowi Hazardziści' },
  starts_on: '2026-03-14',
  ends_on: '2026-03-15',
  start_time: '10:00',
  end_time: '16:00',
  timezone: 'Europe/Warsaw',
  city: 'Gdynia',
  address: 'ul. Morska 1',
  online: false,
  organizer: 'Intergrupa',
  description: '',
  contact_set: true,
  published: false,
  cancelled: false,
  historical: false,
  poster: null,
  status: null,
  version: '7',
  created_at: '2026-01-01T00:00:00Z',
  updated_at: '2026-01-01T00:00:00Z',
};
const typed = (changes: Partial<WorkshopForm>) => ({ ...formOf(record), ...changes });

// Times are padded and dates reordered, the contact loses its outer spaces, but a title keeps
// them. Going online sends an empty address too, although that field wasn't touched.
test.each<[Partial<WorkshopForm>, object]>([
  [{}, {}],
  [
    { startTime: '9:05', title: ' Nowy ' },
    { start_time: '09:05', title: ' Nowy ' },
  ],
  [{ startsOn: '1.2.2026' }, { starts_on: '2026-02-01' }],
  [
    { startTime: '', endTime: ' ' },
    { start_time: null, end_time: null },
  ],
  [{ online: true }, { online: true, address: '' }],
  [{ contact: '  ', clearContact: true }, { contact: '' }],
  [{ contact: ' Basia ', clearContact: false }, { contact: 'Basia' }],
  [{ cancelled: true }, { cancelled: true }],
])('only what changed is sent: %j', (changes, sent) => {
  const patch = patchBody(typed(changes), record);
  expect(patch).toEqual({ kind: 'ok', body: { ...sent, version: '7' } });
  // The version is in the body even when nothing changed, so it must not count as a change.
  expect(patch.kind === 'ok' && hasChanges(patch.body)).toBe(Object.keys(sent).length > 0);
});

test.each<[Partial<WorkshopForm>, string[]]>([
  [{ title: ' ', startsOn: '31.02.2026', endsOn: '' }, ['title', 'starts_on', 'ends_on']],
  [{ startTime: '25:00', endTime: '' }, ['start_time']],
  [{ startTime: '', endTime: '10:00' }, ['end_time']],
])('what is wrong is said at its field: %j', (changes, fields) => {
  // The order of names matters, since arrays are compared by position. With "25:00" and an empty
  // end only the start is reported: the rule about giving both times waits until both can be read.
  const created = createBody(typed(changes), 'ref');
  expect(created.kind === 'invalid' && Object.keys(created.errors)).toEqual(fields);
});

test('own changes are put onto those of another admin', () => {
  const theirs = {
    ...record,
    title: 'Ich tytuł',
    city: 'Sopot',
    address: 'Nowa 2',
    contact_set: false,
  };
  // Both changed the title, so the own one stays and theirs is reported. Both typed the same
  // address, which is no conflict. The wish to clear the contact lapses, because theirs has none
  // left.
  const mine = typed({ title: 'Mój tytuł', address: 'Nowa 2', clearContact: true, contact: 'Ola' });
  const { form, conflicts } = rebaseForm(mine, record, theirs);
  expect(form).toEqual({ ...mine, city: 'Sopot', clearContact: false });
  expect(conflicts).toEqual({ title: 'Ich tytuł' });
});
