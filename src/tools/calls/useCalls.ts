import { useFocusEffect } from 'expo-router';
import { useCallback } from 'react';
import { useToday } from '@/frame/time/useToday';
import { getCallsService } from '@/services';
import { usePrivateRecord } from '../usePrivateRecord';

/** The goal of calls and how many of them are made, anew on each day. */
export function useCalls() {
  const { read, subscribe } = getCallsService();
  const calls = usePrivateRecord(read, subscribe);
  const { reload } = calls;
  const now = useToday();
  useFocusEffect(
    // biome-ignore lint/correctness/useExhaustiveDependencies: a new day only asks for a new count.
    useCallback(() => {
      reload();
    }, [now, reload]),
  );
  return calls;
}
