import { Fragment, type ReactNode, useState } from 'react';
import { useAccount } from '@/account/useAccount';

/**
 * Starts a screen anew when another member signs in, so that nobody meets the drafts and records
 * of the one before. Who only signs in again finds everything as it was.
 */
export function MemberScreens({ children }: { children: ReactNode }) {
  const current = useAccount().service.currentAccountId();
  const [shownTo, setShownTo] = useState(current);
  if (current !== null && current !== shownTo) setShownTo(current);
  return <Fragment key={shownTo}>{children}</Fragment>;
}
