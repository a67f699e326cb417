/*
 * Checks who may publish at each kind of place, using the members and groups that a new world
 * starts with. Each row names a place and the members expected to pass; one of the four, anna, is
 * expected nowhere. The world is shared by all rows, which only read it.
 */
import { expect, test } from 'vitest';
import { accountOfPhone } from '../account/accounts';
import { World } from '../world';
import { type Member, members } from '../worlds/members';
import { covers } from './announcementRights';
import type { Target } from './records';

const world = new World();
const target = (scope: Target['scope'], given: Partial<Target> = {}): Target => ({
  scope,
  fellowship: null,
  region: null,
  groupId: null,
  ...given,
});

const { marek, halina, ewa, anna } = members;

test.each<[string, Target, Member[]]>([
  ['everybody', target('global'), []],
  ['one fellowship', target('fellowship', { fellowship: 'AH' }), [marek]],
  ['another fellowship', target('fellowship', { fellowship: 'AA' }), []],
  ['a region', target('region', { region: 'pomorskie' }), [halina]],
  [
    'a fellowship in a region',
    target('region', { region: 'pomorskie', fellowship: 'AH' }),
    [marek, halina],
  ],
  ['a group', target('group', { groupId: 11 }), [marek, halina, ewa]],
  ['another group', target('group', { groupId: 1 }), [marek]],
])('who may publish for %s', (_, place, allowed) => {
  // The filter keeps the order of this list, so each row must name its members in the same order.
  // A member without an account counts as not allowed.
  const may = [marek, halina, ewa, anna].filter(({ phone }) => {
    const account = accountOfPhone(world, phone);
    return account && covers(world, account, place);
  });
  expect(may.map(({ name }) => name)).toEqual(allowed.map(({ name }) => name));
});
