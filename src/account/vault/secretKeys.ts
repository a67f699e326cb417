/**
 * Names the entries that the account and push code keep in the secure store, and gathers them into
 * the list that a wipe goes through. Phones already hold values under these names: after a
 * renaming, the old value would be neither read nor wiped.
 */
export const CHALLENGE_KEY = 'accounts.phone-challenge';
export const INSTALL_ID_KEY = 'accounts.install-id';
export const TICKET_KEY = 'accounts.ticket';
export const SESSION_KEY = 'accounts.session';
export const PENDING_CODE_KEY = 'accounts.pending-code';
export const DELETION_OP_KEY = 'accounts.deletion-op';
export const CLEAR_WISH_KEY = 'accounts.clear-wish';
export const PUSH_REGISTRATION_KEY = 'push.registration';
export const PUSH_DEVICE_KEY = 'push.device';
export const PUSH_MEETINGS_WATCH_KEY = 'push.meetingsWatch';
export const PUSH_MEETINGS_SEEN_KEY = 'push.meetingsSeen';

const ACCOUNT_KEYS = [
  CHALLENGE_KEY,
  INSTALL_ID_KEY,
  TICKET_KEY,
  SESSION_KEY,
  PENDING_CODE_KEY,
  DELETION_OP_KEY,
  CLEAR_WISH_KEY,
  PUSH_REGISTRATION_KEY,
] as const;

const DEVICE_PUSH_KEYS = [
  PUSH_DEVICE_KEY,
  PUSH_MEETINGS_WATCH_KEY,
  PUSH_MEETINGS_SEEN_KEY,
] as const;

/** Everything that a wipe removes. The app lock's secrets are none of it. */
export const WIPED_KEYS = [...ACCOUNT_KEYS, ...DEVICE_PUSH_KEYS] as const;

/**
 * Derived from the wiped list, so the vault accepts no key that a wipe would leave behind.
 */
export type SecretKey = (typeof WIPED_KEYS)[number];
