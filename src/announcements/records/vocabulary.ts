/**
 * The fixed words an announcement may use, and the length limits for its texts. Each union type
 * follows from its list, so adding a word changes both.
 */
export const SCOPES = ['global', 'fellowship', 'region', 'group'] as const;
export type Scope = (typeof SCOPES)[number];

export const CATEGORIES = ['info', 'service', 'event'] as const;
export type Category = (typeof CATEGORIES)[number];

export const VISIBILITIES = ['all', 'logged_in', 'verified'] as const;
export type Visibility = (typeof VISIBILITIES)[number];

/** Counted as `length` does. */
export const TITLE_MAX = 120;
export const BODY_MAX = 3000;
export const REASON_MIN = 10;
export const REASON_MAX = 500;
