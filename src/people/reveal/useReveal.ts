import { useFocusEffect } from 'expo-router';
import { useCallback, useLayoutEffect, useRef, useState } from 'react';
import { useAccount } from '@/account/useAccount';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import type { RevealFailure, RevealResult } from './RevealService';

type RevealState<Data> =
  | { kind: 'idle' }
  | { kind: 'loading' }
  | { kind: 'shown'; data: Data }
  | { kind: 'error'; reason: RevealFailure };

const IDLE = { kind: 'idle' } as const;

/**
 * Holds what was revealed for as long as it may be seen: it is gone when the screen loses the focus
 * and when somebody else signs in. Give the component a key of what it reveals, so that nothing of
 * one person can stand under another.
 */
export function useReveal<Data>(reveal: () => Promise<RevealResult<Data>>) {
  const { state: account, service } = useAccount();
  const accountId = service.currentAccountId();
  const [state, setState] = useState<RevealState<Data>>(IDLE);
  const latestRequest = useRef(0);

  const clear = useCallback(() => {
    latestRequest.current += 1;
    setState(IDLE);
  }, []);

  useFocusEffect(useCallback(() => clear, [clear]));
  // Before the next paint: the next person must not see it for a single frame.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the account is what it follows.
  useLayoutEffect(() => clear, [accountId, clear]);
  usePrivateScreen(state.kind === 'shown');

  const show = async () => {
    if (account.status !== 'signed-in') return;
    latestRequest.current += 1;
    const request = latestRequest.current;
    setState({ kind: 'loading' });
    const result = await reveal().catch(() => ({ kind: 'error' as const }));
    if (latestRequest.current !== request) return;
    setState(
      result.kind === 'ok'
        ? { kind: 'shown', data: result.data }
        : { kind: 'error', reason: result.kind },
    );
  };

  return { state, account: account.status, show, clear };
}
