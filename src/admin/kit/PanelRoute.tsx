/*
 * Guards panel screens in two steps: the modules come first and redirect to the hub when one is
 * off, then the member check decides about the children.
 */
import { Redirect } from 'expo-router';
import type { ReactNode } from 'react';
import { MemberOnly } from '@/account/MemberOnly';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { pl } from '@/text/pl';

export const ADMIN_HOME = '/account/admin';

export function usePanelAvailable(): boolean {
  // Each hook gets its own line; chained with && a module that is off would skip the later calls
  // and change the hook order between renders.
  const accounts = useModuleAvailable('accounts');
  const meetings = useModuleAvailable('meetings');
  const panel = useModuleAvailable('meeting_panel');
  return accounts && meetings && panel;
}

/** A screen of the meeting panel; without the panel its address leads to the hub. */
export function PanelRoute({ children }: { children: ReactNode }) {
  return usePanelAvailable() ? (
    <MemberOnly signedOutText={pl.meetingPanel.common.signedOut}>{children}</MemberOnly>
  ) : (
    <Redirect href={ADMIN_HOME} />
  );
}
