/** What a report concerns. */
export const SUBJECTS = [
  'user',
  'avatar',
  'sponsor_offer',
  'announcement',
  'meeting_event',
  'other',
] as const;

export type Subject = (typeof SUBJECTS)[number];

/** Why something is reported, in the order in which the reasons are offered. */
export const REASONS = [
  'harassment',
  'thirteenth_step',
  'money',
  'impersonation',
  'illegal',
  'anonymity',
  'other',
] as const;

export type Reason = (typeof REASONS)[number];

/** What a moderator can decide, in the order in which it is offered. */
export const DECISIONS = ['no_action', 'warning', 'freeze', 'ban'] as const;

export type Decision = (typeof DECISIONS)[number];

/** Content that is reported by its own identifier, not through a person. */
export const CONTENT_KINDS = ['announcement', 'meeting_event'] as const;

export type ContentKind = (typeof CONTENT_KINDS)[number];

/** Counted in whole characters, as people see them. */
export const MESSAGE_MAX = 1000;
export const NOTE_MIN = 10;
export const NOTE_MAX = 2000;
