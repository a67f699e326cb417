import { type Href, Redirect } from 'expo-router';
import type { ReactNode } from 'react';
import { MemberScreens } from '@/account/MemberScreens';
import { useAccount } from '@/account/useAccount';
import { LoadFailure } from '@/admin/kit/LoadFailure';
import { PanelScreen } from '@/admin/kit/PanelScreen';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';

interface ListRouteProps {
  /** Where its address leads while there are no announcements. */
  otherwise: Href;
  children: ReactNode;
}

/** Nothing of a list stays in view once its member has been signed out. */
export function ListRoute({ otherwise, children }: ListRouteProps) {
  const isAvailable = useModuleAvailable('announcements');
  const { state } = useAccount();
  if (!isAvailable) return <Redirect href={otherwise} />;
  if (state.status === 'signed-out') {
    return (
      <PanelScreen>
        <LoadFailure reason="signed-out" onRetry={() => undefined} />
      </PanelScreen>
    );
  }
  return <MemberScreens>{children}</MemberScreens>;
}
