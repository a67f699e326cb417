import { useEffect } from 'react';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getAccountService } from '@/services';

/** The account as screens see it; the first one to ask starts the service. */
export function useAccount(service = getAccountService()) {
  const state = useSnapshot(service);
  useEffect(() => {
    // When the phone's secrets can't be read, the state stays "loading" until the next try.
    service.init().catch(() => undefined);
  }, [service]);
  return { state, service };
}
