import { Redirect } from 'expo-router';
import type { ReactNode } from 'react';
import { MemberScreens } from '@/account/MemberScreens';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';

export const ADMIN_HOME = '/account/admin';

export function usePanelAvailable(): boolean {
  const accounts = useModuleAvailable('accounts');
  const meetings = useModuleAvailable('meetings');
  const panel = useModuleAvailable('meeting_panel');
  return accounts && meetings && panel;
}

/** A screen of the meeting panel; without the panel its address leads to the hub. */
export function PanelRoute({ children }: { children: ReactNode }) {
  return usePanelAvailable() ? (
    <MemberScreens>{children}</MemberScreens>
  ) : (
    <Redirect href={ADMIN_HOME} />
  );
}
