/*
 * Ties the calls service to dialling and to the app's return to the foreground, and draws nothing.
 */
import { useEffect } from 'react';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { onForeground } from '@/frame/state/onForeground';
import { registerPersonDialHook } from '@/people/reveal/personDials';
import { getCallsService } from '@/services';
import { DialNotice } from './DialNotice';

/** Counts the calls that are dialled in the app, once the member is back. */
export function CallsRuntime() {
  const isAvailable = useModuleAvailable('calls');
  useEffect(() => {
    if (!isAvailable) return;
    // Fetched only once the module is available, so a disabled module never asks for the service
    // here.
    const calls = getCallsService();
    const forgetHook = registerPersonDialHook({
      onDialed: () => calls.noteDial(),
      Notice: DialNotice,
    });
    // A pending dial is stored, so it may be left from before the app was restarted. Coming to the
    // foreground alone would miss that case.
    calls.resolvePending();
    const unsubscribe = onForeground(() => calls.resolvePending());
    // Runs when the module is switched off or the component goes away, so no dial is noted twice
    // after a new start.
    return () => {
      forgetHook();
      unsubscribe();
    };
  }, [isAvailable]);
  return null;
}
