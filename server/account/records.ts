export interface Account {
  id: string;
  phone: string;
  /**
   * "replaced": its number has moved to another account, and only the recovery code leads back.
   * "frozen" and "banned" are the administrators' decisions; the latter is about the number too.
   */
  standing: 'active' | 'replaced' | 'frozen' | 'banned';
  createdAt: number;
  pinHash: string;
  pinFailures: number;
  pinLockedUntil: number;
  recoveryRef: string;
  recoverySecretHash: string;
  consents: ConsentEntry[];
  profile: Profile | null;
  roles: Role[];
  verifiedAt: number | null;
  notices: Notice[];
  deletion: ScheduledDeletion | null;
}

export interface Session {
  accountId: string;
  accessHash: string;
  accessExpiresAt: number;
  refreshHash: string;
  revoked: boolean;
}

export interface PhoneChallenge {
  id: string;
  secretHash: string;
  /** Stands in the bot's link; who knows it can share a number, but not read the outcome. */
  start: string;
  status: 'pending' | 'contact_received' | 'verified' | 'consumed' | 'expired' | 'rejected';
  expiresAt: number;
  phone: string | null;
  codeHash: string | null;
  attemptsLeft: number;
}

/** Lets the holder of a proved number open, replace or recover an account. */
export interface Ticket {
  id: string;
  challengeId: string;
  secretHash: string;
  kind: 'register' | 'login' | 'blocked';
  phone: string;
  /** The account that it signs in to: the number's own, or the one that came of this ticket. */
  accountId: string | null;
  /** An account came of it: from then on it only signs in. */
  spent: boolean;
  expiresAt: number;
  pinFailures: number;
  codeFailures: number;
}

export const CONSENT_KINDS = ['terms', 'privacy', 'sensitive'] as const;
export type ConsentKind = (typeof CONSENT_KINDS)[number];

interface ConsentEntry {
  kind: ConsentKind;
  version: number;
  action: 'accepted' | 'shown';
  at: number;
}

/** As it is sent. */
export interface ConsentDocument {
  kind: ConsentKind;
  version: number;
  title: string;
  summary: string;
  /** Empty: shown, but not ticked. */
  checkbox_label: string;
  body: string;
  is_test: boolean;
}

export interface Profile {
  firstName: string;
  cityCode: string;
  fellowships: string[];
  showCity: boolean;
  showFellowships: boolean;
  tag: string;
}

/** As it is sent. */
export interface Role {
  id: number;
  role: 'main_admin' | 'meeting_admin';
  status: 'active' | 'expired' | 'revoked';
  group: {
    id: number;
    name: string;
    fellowship: string;
    region: Region | null;
    status: string;
  } | null;
  scope_fellowship: string | null;
  scope_region: Region | null;
  granted_at: string;
}

interface Region {
  code: string;
  name: string;
}

export interface Notice {
  id: number;
  kind: 'warning' | 'freeze' | 'ban' | 'photo' | 'offer' | 'sponsor';
  source: 'moderation' | 'panel' | 'automatic';
  createdAt: number;
  text: string;
  subject: string | null;
  reason: string | null;
  seen: boolean;
  appealUntil: number;
  appeal: Appeal | null;
}

interface Appeal {
  message: string;
  submittedAt: number;
  decision: { outcome: 'upheld' | 'reversed'; response: string | null; at: number } | null;
}

interface ScheduledDeletion {
  scheduledAt: number;
  dueAt: number;
  source: string;
}
