import { type ReactNode, useState } from 'react';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { pl } from '@/text/pl';
import type { Standing } from './standing';
import { useAccount } from './useAccount';

/**
 * Waits for the member's roles: until the server has told them, nobody can say they have none. Once
 * known, they hold until newer ones come, so that a session that ends takes no form away.
 */
export function KnownStanding({ children }: { children: (standing: Standing) => ReactNode }) {
  const { standing, standingKnown, offline } = useAccount().state;
  const [known, setKnown] = useState<Standing | null>(null);
  if (standingKnown && standing !== known) setKnown(standing);
  if (known) return children(known);
  return <LiveMessage kind="progress" text={offline ? pl.account.offline : pl.account.loading} />;
}
