import { newAccount } from '../account/accounts';
import type { Account, Notice, Profile, Role } from '../account/records';
import { readRecoveryCode } from '../account/recoveryCode';
import { DAY_MS } from '../rateLimits';
import type { Member } from '../world';

interface StartingMember {
  member: Member;
  profile?: Omit<Profile, 'tag'>;
  /** What sets this account apart from a plain one. */
  account?: Partial<Account>;
}

const ago = (days: number) => Date.now() - days * DAY_MS;
const isoAgo = (days: number) => new Date(ago(days)).toISOString();

const role = (id: number, given: Partial<Role>): Role => ({
  id,
  role: 'meeting_admin',
  status: 'active',
  group: null,
  scope_fellowship: null,
  scope_region: null,
  granted_at: isoAgo(90),
  ...given,
});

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

// No telephone rings at these numbers.
export const startingMembers = (): StartingMember[] => [
  {
    member: {
      name: 'Anna',
      about: 'a plain member',
      phone: '+48000000101',
      pin: '4826',
      recoveryCode: 'TV1-M9S3-46Q3-D25V-T4F5-V37E-3S3E-28JT-97KB-6CQ6-H',
    },
    profile: {
      firstName: 'Anna',
      cityCode: 'kraków',
      fellowships: ['AH'],
      showCity: true,
      showFellowships: true,
    },
  },
  {
    member: {
      name: 'Marek',
      about: 'verified, main administrator',
      phone: '+48000000102',
      pin: '7391',
      recoveryCode: 'TV1-43DZ-VMXX-QKFB-F5KZ-NWJ4-7TAN-9ZT2-4MNP-ZX45-S',
    },
    profile: {
      firstName: 'Marek',
      cityCode: 'warszawa',
      fellowships: ['AH', 'AA'],
      showCity: true,
      showFellowships: false,
    },
    account: {
      verifiedAt: ago(200),
      roles: [role(1, { role: 'main_admin', scope_fellowship: 'AH' })],
    },
  },
  {
    member: {
      name: 'Ewa',
      about: 'verified, runs a meeting, has a warning to read',
      phone: '+48000000103',
      pin: '5038',
      recoveryCode: 'TV1-HY43-KWJR-P1XP-A7Z3-DJ8F-SSZ5-AWSH-8VHT-PRE9-V',
    },
    profile: {
      firstName: 'Ewa',
      cityCode: 'gdańsk',
      fellowships: ['AH'],
      showCity: false,
      showFellowships: true,
    },
    account: {
      verifiedAt: ago(120),
      roles: [
        role(2, {
          group: {
            id: 11,
            name: 'Nowy Początek',
            fellowship: 'AH',
            region: { code: 'pomorskie', name: 'pomorskie' },
            status: 'active',
          },
        }),
      ],
      notices: [
        notice(1, {
          reason: 'money',
          text: 'Dwie osoby zgłosiły prośby o pożyczkę. Przypominamy, że w rozmowach nie prosimy o pieniądze.',
        }),
      ],
    },
  },
  {
    member: {
      name: 'Tomasz',
      about: 'blocked by the administrators, may appeal',
      phone: '+48000000104',
      pin: '6174',
      recoveryCode: 'TV1-5B9E-E0ZB-GJ09-TQM8-3XSS-SS6Y-S3C4-DWA7-N360-3',
    },
    account: {
      standing: 'frozen',
      notices: [
        notice(2, {
          kind: 'freeze',
          reason: 'harassment',
          text: 'Po trzech zgłoszeniach natarczywych telefonów w nocy zamroziliśmy konto.',
        }),
      ],
    },
  },
  {
    member: {
      name: 'Zofia',
      about: 'her account will be deleted in a week',
      phone: '+48000000105',
      pin: '9205',
      recoveryCode: 'TV1-96Q1-4DR9-GPQY-77ZX-YYK5-96NG-YA1D-Q91K-5GQA-6',
    },
    account: { deletion: { scheduledAt: ago(7), dueAt: ago(-7), source: 'web' } },
  },
];

export function accountOf(
  { member, profile, account }: StartingMember,
  consents: Account['consents'],
): Account {
  const code = readRecoveryCode(member.recoveryCode);
  if (!code) throw new Error(`${member.name} has no proper recovery code`);
  return {
    ...newAccount({
      phone: member.phone,
      pin: member.pin,
      recoveryRef: code.reference,
      recoverySecretHash: code.secretHash,
      createdAt: ago(240),
    }),
    consents,
    profile: profile ? { ...profile, tag: '1000' } : null,
    ...account,
  };
}
