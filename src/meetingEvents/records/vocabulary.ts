/** Both in the order in which an admin chooses from them. */
export const KINDS = ['group_anniversary', 'member_anniversary', 'speaker', 'other'] as const;
export type EventKind = (typeof KINDS)[number];

export const VISIBILITIES = ['all', 'logged_in', 'verified'] as const;
export type EventVisibility = (typeof VISIBILITIES)[number];
