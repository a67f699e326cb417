import type { OwnAvailability } from '../records';
import type { PresenceSnapshot } from './PresenceState';

/** What screens may say of the member's own availability. */
export type OwnView =
  /** `enabling`: the doubt comes from switching it on, not from an earlier start of the app. */
  | { type: 'unconfirmed'; enabling: boolean }
  | { type: 'checking' | 'check-failed' | 'off' }
  | { type: 'on'; own: OwnAvailability }
  /** What was last known; it may be over. */
  | { type: 'stale'; own: OwnAvailability };

export function ownView({ status, own, pending }: PresenceSnapshot): OwnView {
  switch (status) {
    case 'unconfirmed':
      return { type: 'unconfirmed', enabling: pending?.origin === 'enable' };
    case 'unknown':
      return { type: 'checking' };
    case 'failed':
      return own ? { type: 'stale', own } : { type: 'check-failed' };
    case 'ready':
      return own ? { type: 'on', own } : { type: 'off' };
  }
}
