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
