import type { ReactNode } from 'react';
import type { Standing } from '@/account/standing';
import { useAccount } from '@/account/useAccount';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';

/** Waits for the member's roles: until the server has told them, nobody can say they have none. */
export function KnownStanding({ children }: { children: (standing: Standing) => ReactNode }) {
  const { status, standing, standingKnown, offline } = useAccount().state;
  if (standingKnown || status === 'signed-out') return children(standing);
  return <LiveMessage kind="info" text={offline ? pl.account.offline : pl.account.loading} />;
}
