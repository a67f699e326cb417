import { Redirect, useLocalSearchParams } from 'expo-router';
import type { ComponentType, ReactNode } from 'react';
import { MemberScreens } from '@/account/MemberScreens';
import { isMainAdmin } from '@/account/standing';
import { useAccount } from '@/account/useAccount';
import { ADMIN_HOME } from '@/admin/kit/PanelRoute';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { idParameter } from '@/meetings/view/idParameter';

function useWorkshopsAdminAllowed(): boolean {
  const accounts = useModuleAvailable('accounts');
  const workshops = useModuleAvailable('workshops');
  const administration = useModuleAvailable('workshops_admin');
  const { state } = useAccount();
  const isAvailable = accounts && workshops && administration;
  return isAvailable && state.status === 'signed-in' && isMainAdmin(state.standing);
}

/** Only main admins get in; everybody else finds the administration's first screen. */
export function WorkshopsAdminRoute({ children }: { children: ReactNode }) {
  return useWorkshopsAdminAllowed() ? (
    <MemberScreens>{children}</MemberScreens>
  ) : (
    <Redirect href={ADMIN_HOME} />
  );
}

const MAX_ID_DIGITS = 12;

/** A screen about one workshop, which is a new screen for each. */
export function WorkshopRoute({
  screen: Screen,
}: {
  screen: ComponentType<{ workshopId: number }>;
}) {
  const { id = '' } = useLocalSearchParams<{ id: string }>();
  const workshopId = id.length > MAX_ID_DIGITS ? null : idParameter(id);
  if (workshopId === null) return <Redirect href={ADMIN_HOME} />;
  return (
    <WorkshopsAdminRoute>
      <Screen key={workshopId} workshopId={workshopId} />
    </WorkshopsAdminRoute>
  );
}
