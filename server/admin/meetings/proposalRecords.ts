/*
 * Defines a proposal for a new group and seeds a world with four of them. The endpoints change
 * these records in place and add new ones to the same list. A proposal starts as pending, and a
 * decision fills in the review time and removes the access details from its slots.
 */
import { DAY_MS } from '../../rateLimits';
import { worldState } from '../../worldState';
import { type Member, members } from '../../worlds/members';
import type { ProposedSlot } from './slotForm';

export interface Proposal {
  id: string;
  /** The same sending comes with the same one. */
  clientRef: string;
  proposerId: string;
  /**
   * Only a pending proposal can be decided or withdrawn; the endpoints answer 409 for the other
   * states.
   */
  status: 'pending' | 'accepted' | 'rejected' | 'withdrawn' | 'expired';
  createdAt: number;
  /**
   * Null while pending. A withdrawal sets it too, as it goes through the same step as a decision.
   */
  reviewedAt: number | null;
  group: ProposedGroup;
  slots: ProposedSlot[];
  note: string;
  decisionNote: string;
  /**
   * Null unless the proposal was accepted; then the id of the group made from it.
   */
  createdGroupId: number | null;
}

/**
 * Acceptance spreads these fields into a Group, so their names must be the ones that Group uses.
 */
interface ProposedGroup {
  name: string;
  fellowship: string;
  region: string | null;
  email: string;
  description: string;
  founded_on: string | null;
}

/**
 * The builder reads inSopot and inKrakow, which are declared further down, so it must not run
 * until the module has loaded.
 */
export const proposals = worldState(({ startedAt }): Proposal[] => {
  // The number is both the last digit of the ids and the age in days: 4 gives an id ending in 4,
  // made four days before the start. It must stay a single digit for the ids to remain valid
  // UUIDs. What is given comes last and replaces the defaults.
  const proposal = (
    number: number,
    proposer: Member,
    group: Partial<ProposedGroup>,
    given: Partial<Proposal> = {},
  ): Proposal => ({
    id: `b0000000-0000-4000-8000-00000000000${number}`,
    clientRef: `b0000000-0000-4000-8000-00000000010${number}`,
    proposerId: proposer.id,
    status: 'pending',
    createdAt: startedAt - number * DAY_MS,
    reviewedAt: null,
    group: {
      name: '',
      fellowship: 'AH',
      region: 'pomorskie',
      email: '',
      description: '',
      founded_on: null,
      ...group,
    },
    slots: [inSopot],
    note: '',
    decisionNote: '',
    createdGroupId: null,
    ...given,
  });

  // Oldest first, as later ones are pushed to the end. Three are pending, which the panel's test
  // counts.
  return [
    proposal(
      4,
      members.anna,
      { name: 'Nad Jeziorem', region: 'małopolskie' },
      {
        status: 'rejected',
        slots: [inKrakow],
        reviewedAt: startedAt - 3 * DAY_MS,
        decisionNote: 'Pod tym adresem nikt o grupie nie słyszał. Napisz, kto ją prowadzi.',
      },
    ),
    proposal(3, members.ewa, {
      name: 'Latarnia Morska',
      description: 'Spotykamy się w dawnej latarni.',
    }),
    proposal(
      2,
      members.anna,
      { name: 'Wawel', region: 'małopolskie' },
      {
        slots: [inKrakow],
        note: 'Grupę prowadzi Jacek. Spotykamy się od trzech miesięcy.',
      },
    ),
    proposal(
      1,
      members.ewa,
      { name: 'Poranek', region: null, email: 'poranek@grupy.example' },
      {
        slots: [
          {
            ...inSopot,
            form: 'online',
            start_time: '07:30',
            duration_minutes: 45,
            platform: 'meet',
            location: undefined,
            access: { join_url: 'https://spotkania.example/j/poranek', passcode: 'swit' },
          },
        ],
      },
    ),
  ];
});

/**
 * Proposals hold this very object, so it must not be altered in place; deciding makes copies.
 */
const inSopot: ProposedSlot = {
  form: 'in_person',
  recurrence: { pattern: 'weekly', weekday: 'TH' },
  start_time: '18:30',
  duration_minutes: 90,
  ends_on: null,
  availability: 'open',
  meeting_type: 'discussion',
  language: 'pl',
  platform: '',
  description: '',
  location: {
    city: 'Sopot',
    country: 'PL',
    voivodeship: 'pomorskie',
    address: 'Dawna latarnia, ul. Morska 4',
    district: '',
    directions: 'Wejście od strony parku.',
    parking: '',
    map_url: '',
    accessible: 'no',
  },
};

/**
 * The spread is shallow: this location replaces the other whole, so it has to list every field.
 */
const inKrakow: ProposedSlot = {
  ...inSopot,
  location: {
    city: 'Kraków',
    country: 'PL',
    voivodeship: 'małopolskie',
    address: 'Dom Kultury, ul. Wodna 9',
    district: '',
    directions: '',
    parking: '',
    map_url: '',
    accessible: 'yes',
  },
};
