/*
 * Passes announced failures down the tree, so that a message below can tell whether its words were
 * already spoken.
 */
import { createContext, type ReactNode, useContext, useMemo } from 'react';
import type { FailureReason } from '@/account/session/callResults';

const AnnouncedFailures = createContext<readonly FailureReason[]>([]);

interface RefreshScopeProps {
  /** What the screen around has already announced about its last refresh. */
  failure: FailureReason | null;
  children: ReactNode;
}

export function RefreshScope({ failure, children }: RefreshScopeProps) {
  const outer = useContext(AnnouncedFailures);
  // Nested scopes add up: 'network' outside and 'forbidden' here give both. Without a failure the
  // outer array itself is passed on.
  const announced = useMemo(() => (failure ? [...outer, failure] : outer), [outer, failure]);
  return <AnnouncedFailures value={announced}>{children}</AnnouncedFailures>;
}

export const useAnnouncedFailures = () => useContext(AnnouncedFailures);
