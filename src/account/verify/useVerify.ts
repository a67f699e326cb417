import { useIsFocused } from 'expo-router';
import { useEffect, useSyncExternalStore } from 'react';
import { appState } from '@/device/appState';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getVerifyService } from '@/services';
import { POLL_INTERVAL_MS } from './VerifyService';

const isActive = () => appState.current() === 'active';

/**
 * For the verification screen alone: it resumes a stored verification, which must not happen to a
 * member who is signed in.
 */
export function useVerify(service = getVerifyService()) {
  const state = useSnapshot(service);
  const focused = useIsFocused();
  const active = useSyncExternalStore(appState.subscribe, isActive, isActive);

  useEffect(() => {
    service.restore();
  }, [service]);

  const polling = focused && active && (state.phase === 'waiting' || state.phase === 'code');
  useEffect(() => {
    if (!polling) return;
    service.poll();
    const timer = setInterval(() => service.poll(), POLL_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [service, polling]);

  return { state, service };
}
