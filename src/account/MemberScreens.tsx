import { Fragment, type ReactNode, useState } from 'react';
import { useAccount } from './useAccount';

/**
 * Starts a screen anew when another member signs in, so that nobody meets the drafts and records
 * of the one before. Who only signs in again, or is recognised a moment after the screen has
 * opened, finds everything as it was.
 */
export function MemberScreens({ children }: { children: ReactNode }) {
  const current = useAccount().service.currentAccountId();
  const [shown, setShown] = useState({ to: current, round: 0 });
  if (current !== null && current !== shown.to) {
    setShown({ to: current, round: shown.to === null ? shown.round : shown.round + 1 });
  }
  return <Fragment key={shown.round}>{children}</Fragment>;
}
