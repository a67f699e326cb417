/** Someone who already has an account, with what is needed to sign in as them. */
export interface Member {
  /** The account's; the same at every start, so that a signed-in browser stays signed in. */
  id: string;
  name: string;
  about: string;
  phone: string;
  pin: string;
  recoveryCode: string;
}

/**
 * The people of this town, for the starting data of every feature. No telephone rings at their
 * numbers.
 */
export const members = {
  anna: {
    id: 'a0000000-0000-4000-8000-000000000101',
    name: 'Anna',
    about: 'a plain member',
    phone: '+48000000101',
    pin: '4826',
    recoveryCode: 'TV1-M9S3-46Q3-D25V-T4F5-V37E-3S3E-28JT-97KB-6CQ6-H',
  },
  marek: {
    id: 'a0000000-0000-4000-8000-000000000102',
    name: 'Marek',
    about: 'verified, main administrator',
    phone: '+48000000102',
    pin: '7391',
    recoveryCode: 'TV1-43DZ-VMXX-QKFB-F5KZ-NWJ4-7TAN-9ZT2-4MNP-ZX45-S',
  },
  ewa: {
    id: 'a0000000-0000-4000-8000-000000000103',
    name: 'Ewa',
    about: 'verified, runs a meeting, has a warning to read',
    phone: '+48000000103',
    pin: '5038',
    recoveryCode: 'TV1-HY43-KWJR-P1XP-A7Z3-DJ8F-SSZ5-AWSH-8VHT-PRE9-V',
  },
  tomasz: {
    id: 'a0000000-0000-4000-8000-000000000104',
    name: 'Tomasz',
    about: 'blocked by the administrators, may appeal',
    phone: '+48000000104',
    pin: '6174',
    recoveryCode: 'TV1-5B9E-E0ZB-GJ09-TQM8-3XSS-SS6Y-S3C4-DWA7-N360-3',
  },
  zofia: {
    id: 'a0000000-0000-4000-8000-000000000105',
    name: 'Zofia',
    about: 'her account will be deleted in a week',
    phone: '+48000000105',
    pin: '9205',
    recoveryCode: 'TV1-96Q1-4DR9-GPQY-77ZX-YYK5-96NG-YA1D-Q91K-5GQA-6',
  },
  halina: {
    id: 'a0000000-0000-4000-8000-000000000106',
    name: 'Halina',
    about: 'verified, main administrator for pomorskie',
    phone: '+48000000106',
    pin: '8157',
    recoveryCode: 'TV1-PHYK-7TKP-AYE2-1M45-4ERG-RHPJ-J94S-1Y8C-NP5Q-N',
  },
  piotr: {
    id: 'a0000000-0000-4000-8000-000000000107',
    name: 'Piotr',
    about: 'verified, runs two meetings',
    phone: '+48000000107',
    pin: '3692',
    recoveryCode: 'TV1-TMTS-B1BK-M3CT-T400-M7WA-VTV1-6YPA-81XD-4YKQ-V',
  },
  kamil: {
    id: 'a0000000-0000-4000-8000-000000000108',
    name: 'Kamil',
    about: 'has no profile yet',
    phone: '+48000000108',
    pin: '2748',
    recoveryCode: 'TV1-YCGM-FK4P-WHSD-ENHY-0VGQ-KY08-W7RN-Z06J-V135-N',
  },
} satisfies Record<string, Member>;
