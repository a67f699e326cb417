import type { AvatarValue } from '@/people/avatars/avatarValue';

/** In the order in which screens show them. */
export const KINDS = ['can_talk', 'need_talk'] as const;
/** "everyone": signed-out people see how many there are, but nobody's name. */
export const VISIBILITIES = ['members', 'everyone'] as const;
export const MINUTES = [15, 30, 60] as const;

export type Kind = (typeof KINDS)[number];
export type Visibility = (typeof VISIBILITIES)[number];
export type Minutes = (typeof MINUTES)[number];

/** How long somebody wants to be available: so many minutes from now, or until an instant. */
export type AvailabilityDuration = { minutes: Minutes } | { until: number };

/** The member's own availability, as the server runs it. */
interface ServerAvailability {
  kind: Kind;
  visibility: Visibility;
  expiresAt: number;
  /** Made by the phone that switched it on; no two availabilities share one. */
  generation: string;
  /** On the list at this moment. */
  visible: boolean;
  /** The phone tells the server when a call begins and ends. */
  autoStatus: boolean;
  busy: boolean;
  /** The number of the newest busy signal that the server took. */
  seq: number;
}

export type AvailabilityState =
  | { active: false; serverTime: number }
  | ({ active: true; serverTime: number } & ServerAvailability);

export interface OwnAvailability extends ServerAvailability {
  /** It ends early, because this meeting of the member's starts. */
  clampedBy?: { meetingStartMs: number };
}

export interface AvailablePerson {
  personId: string;
  display: string;
  /** Tells people of one name apart. */
  tag: string;
  kind: Kind;
  expiresAt: number;
  avatar?: AvatarValue;
}

export interface PeoplePage {
  items: AvailablePerson[];
  serverTime: number;
  nextCursor: string | null;
}
