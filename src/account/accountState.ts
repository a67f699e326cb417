import type { TicketSummary } from './accountTicket';
import type { Account, AccountMe, ConsentRef, ScheduledDeletion } from './api/authApi';
import { NO_NOTICES, type NoticeCounts } from './api/noticesApi';
import type { PendingCodeList } from './pendingCodes';
import type { ForcedSignOut } from './session/SessionManager';
import { NO_STANDING, type Standing } from './standing';

export interface AccountState {
  /** "loading" until the phone's secrets have been read for the first time. */
  status: 'loading' | 'signed-out' | 'signed-in';
  /** Null after a start with a stored session, until the server has been asked. */
  account: Account | null;
  /** Null means not known yet. */
  consentsRequired: ConsentRef[] | null;
  ticket: TicketSummary | null;
  pendingCodes: PendingCodeList;
  /** Why the server ended the session. */
  notice: ForcedSignOut | null;
  offline: boolean;
  /** The phone's private data is being cleared, or an earlier clear was left unfinished. */
  clearing: boolean;
  deletion: ScheduledDeletion | null;
  standing: Standing;
  standingKnown: boolean;
  notices: NoticeCounts;
  /** The account has just been deleted; the member is asked about the data on the phone. */
  deleted: boolean;
  deletedContactsLeft: boolean;
  /** What is known of a deletion that got no definite answer. */
  deletionCheck: null | 'not-deleted' | 'unknown';
}

export const INITIAL_ACCOUNT_STATE: AccountState = {
  status: 'loading',
  account: null,
  consentsRequired: null,
  ticket: null,
  pendingCodes: [],
  notice: null,
  offline: false,
  clearing: false,
  deletion: null,
  standing: NO_STANDING,
  standingKnown: false,
  notices: NO_NOTICES,
  deleted: false,
  deletedContactsLeft: false,
  deletionCheck: null,
};

/** What the server told about the member, as it reads while it has told nothing. */
export const NOTHING_KNOWN = {
  account: null,
  consentsRequired: null,
  deletion: null,
  standing: NO_STANDING,
  standingKnown: false,
  notices: NO_NOTICES,
  offline: false,
} satisfies Partial<AccountState>;

export function knownFrom(me: AccountMe) {
  const { consentsRequired, deletion, standing, notices, ...account } = me;
  return {
    account,
    consentsRequired,
    deletion,
    standing,
    standingKnown: true,
    notices,
  } satisfies Partial<AccountState>;
}
