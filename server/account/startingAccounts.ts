/*
 * Builds the accounts with which a world begins. Small helpers fill in the usual values for an
 * account, role, group or notice, and each entry of the list states only what differs. Every time
 * is counted from the start of the world, so ages and deadlines are the same whenever it starts.
 */
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { type Member, members } from '../worlds/members';
import { newAccount } from './newAccount';
import type { Account, Notice, Profile, Role } from './records';
import { readRecoveryCode } from './recoveryCode';
import { startingDocuments } from './startingDocuments';

export function startingAccounts({ startedAt }: World): Account[] {
  // Negative days lie ahead: ago(-7) is a week after the start.
  const ago = (days: number) => startedAt - days * DAY_MS;

  // Goes through newAccount and readRecoveryCode like a real registration, so the member's PIN and
  // recovery code work for signing in. The given fields come last and win over the defaults.
  const account = (member: Member, given: Partial<Account>): Account => {
    const code = readRecoveryCode(member.recoveryCode);
    // A mistyped code stops the world from being built, instead of leaving a member who can't
    // recover.
    if (!code) throw new Error(`${member.name} has no proper recovery code`);
    return {
      ...newAccount({
        id: member.id,
        phone: member.phone,
        pin: member.pin,
        recoveryRef: code.reference,
        recoverySecretHash: code.secretHash,
        createdAt: ago(240),
      }),
      consents: startingDocuments().map(({ kind, version, checkbox_label }) => ({
        kind,
        version,
        action: checkbox_label ? 'accepted' : 'shown',
        at: ago(240),
      })),
      ...given,
    };
  };

  // Ids are given by hand and nothing checks them, so a new role needs one that isn't used yet.
  const role = (id: number, given: Partial<Role>): Role => ({
    id,
    role: 'meeting_admin',
    status: 'active',
    group: null,
    scope_fellowship: null,
    scope_region: null,
    granted_at: new Date(ago(90)).toISOString(),
    ...given,
  });

  // The region's one text serves as both its code and its name.
  const group = (id: number, name: string, region: string): Role['group'] => ({
    id,
    name,
    fellowship: 'AH',
    region: { code: region, name: region },
    status: 'active',
  });

  // Made 5 days ago and open to appeal for another 175, so 180 days in all. Unless overridden,
  // noticeView shows the appeal as available.
  const notice = (id: number, given: Partial<Notice>): Notice => ({
    id,
    kind: 'warning',
    source: 'moderation',
    createdAt: ago(5),
    text: '',
    subject: 'user',
    reason: null,
    seen: false,
    appealUntil: ago(-175),
    appeal: null,
    ...given,
  });

  // The accounts differ in what they can show: roles of both kinds, hidden profile parts, a freeze
  // with its notice, a deletion halfway through its 14 days, and at the end an account with no
  // profile.
  return [
    account(members.anna, {
      profile: profile('Anna', 'kraków', ['AH']),
    }),
    account(members.marek, {
      profile: { ...profile('Marek', 'warszawa', ['AH', 'AA']), showFellowships: false },
      verifiedAt: ago(200),
      roles: [role(1, { role: 'main_admin', scope_fellowship: 'AH' })],
    }),
    account(members.ewa, {
      profile: { ...profile('Ewa', 'gdańsk', ['AH']), showCity: false },
      verifiedAt: ago(120),
      roles: [role(2, { group: group(11, 'Nowy Początek', 'pomorskie') })],
      notices: [
        notice(1, {
          reason: 'money',
          text: 'Dwie osoby zgłosiły prośby o pożyczkę. Przypominamy, że w rozmowach nie prosimy o pieniądze.',
        }),
      ],
    }),
    account(members.tomasz, {
      profile: profile('Tomasz', 'poznań', ['AH']),
      standing: 'frozen',
      notices: [
        notice(2, {
          kind: 'freeze',
          reason: 'harassment',
          text: 'Po trzech zgłoszeniach natarczywych telefonów w nocy zamroziliśmy konto.',
        }),
      ],
    }),
    account(members.zofia, {
      profile: profile('Zofia', 'łódź', ['AH']),
      deletion: { scheduledAt: ago(7), dueAt: ago(-7), source: 'web' },
    }),
    account(members.halina, {
      profile: profile('Halina', 'gdańsk', ['AH']),
      verifiedAt: ago(220),
      roles: [
        role(3, { role: 'main_admin', scope_region: { code: 'pomorskie', name: 'pomorskie' } }),
      ],
    }),
    account(members.piotr, {
      profile: profile('Piotr', 'warszawa', ['AH']),
      verifiedAt: ago(150),
      roles: [
        role(4, { group: group(4, 'Nocna Zmiana', 'mazowieckie') }),
        role(5, { group: group(7, 'Wytrwałość', 'mazowieckie') }),
        role(6, { group: group(8, 'Cisza', 'mazowieckie'), status: 'expired' }),
      ],
    }),
    account(members.kamil, {}),
  ];
}

/**
 * The tag is fixed, which holds only while no two starting members share a first name. The next
 * member to take one of these names gets 1001 from tagFor.
 */
const profile = (firstName: string, cityCode: string, fellowships: string[]): Profile => ({
  firstName,
  cityCode,
  fellowships,
  showCity: true,
  showFellowships: true,
  tag: '1000',
});
