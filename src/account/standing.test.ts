/*
 * Checks how a standing is read from a reply and what its roles allow. Standings are built from
 * one active main admin role without limits, and each case overrides only the fields it is about.
 */
import { expect, it } from 'vitest';
import {
  type GroupBrief,
  isMainAdmin,
  mainAdminCovers,
  meetingGroups,
  NO_STANDING,
  parseStanding,
  type RoleBrief,
  type Standing,
} from './standing';

const GROUP: GroupBrief = { id: 7, name: 'Poranek', fellowship: 'aa', region: null, status: 'ok' };
const ROLE: RoleBrief = {
  id: 1,
  role: 'main_admin',
  status: 'active',
  group: null,
  scopeFellowship: null,
  scopeRegion: null,
  grantedAt: 0,
};
const standing = (...roles: Partial<RoleBrief>[]): Standing => ({
  ...NO_STANDING,
  roles: roles.map((role) => ({ ...ROLE, ...role })),
});

it('reads a reply without a standing as the empty one', () => {
  for (const reply of [{}, null, 'text']) expect(parseStanding(reply)).toEqual(NO_STANDING);
});

it('lets a main admin cover only what one active role covers whole', () => {
  const split = standing(
    { scopeFellowship: 'aa', scopeRegion: { code: 'north', name: '' } },
    { scopeFellowship: 'na' },
  );
  expect(mainAdminCovers(split, 'aa', 'north')).toBe(true);
  // One role covers 'aa' and the other has no region limit, but the limits of two roles are never
  // combined.
  expect(mainAdminCovers(split, 'aa', 'south')).toBe(false);
  // No region is asked for, and the 'na' role has no region limit.
  expect(mainAdminCovers(split, 'na', null)).toBe(true);
  const expired = standing({ status: 'expired' });
  expect(mainAdminCovers(expired, 'aa', 'north')).toBe(false);
  expect(isMainAdmin(expired)).toBe(false);
});

it('lists the groups of active meeting admins only', () => {
  const admin = { role: 'meeting_admin', group: GROUP } as const;
  // The expired role and the one without a group drop out; a group held through two roles is
  // listed twice.
  expect(
    meetingGroups(
      standing(admin, { ...admin, status: 'expired' }, { ...admin, group: null }, admin),
    ),
  ).toEqual([GROUP, GROUP]);
});
