/*
 * Guards the screens of the workshops' administration. The modules are checked first, then that
 * somebody is signed in, then that they are a main admin. WorkshopRoute first reads the workshop's
 * id from the route and then puts its screen behind the same guard.
 */
import { Redirect } from 'expo-router';
import type { ComponentType, ReactNode } from 'react';
import { KnownStanding } from '@/account/KnownStanding';
import { MemberOnly } from '@/account/MemberOnly';
import { isMainAdmin } from '@/account/standing';
import { ADMIN_HOME } from '@/admin/kit/PanelRoute';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { idParameter } from '@/frame/encoding/idParameter';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { pl } from '@/text/pl';

/**
 * The three hooks run before their values are joined; with `&&` between the calls, a false one
 * would skip the later hooks and break their fixed order.
 */
function useWorkshopsAdminAvailable(): boolean {
  const accounts = useModuleAvailable('accounts');
  const workshops = useModuleAvailable('workshops');
  const administration = useModuleAvailable('workshops_admin');
  return accounts && workshops && administration;
}

/** Only main admins get in; other members find the administration's first screen. */
export function WorkshopsAdminRoute({ children }: { children: ReactNode }) {
  const toHome = <Redirect href={ADMIN_HOME} />;
  if (!useWorkshopsAdminAvailable()) return toHome;
  return (
    <MemberOnly signedOutText={pl.meetingPanel.common.signedOut}>
      <KnownStanding>{(standing) => (isMainAdmin(standing) ? children : toHome)}</KnownStanding>
    </MemberOnly>
  );
}

/**
 * Twelve digits stay far below Number.MAX_SAFE_INTEGER, which has sixteen, so an accepted id is
 * exact as a number.
 */
const MAX_ID_DIGITS = 12;

/** A screen about one workshop, which is a new screen for each. */
export function WorkshopRoute({
  screen: Screen,
}: {
  screen: ComponentType<{ workshopId: number }>;
}) {
  const { id = '' } = useRouteParameters();
  const workshopId = id.length > MAX_ID_DIGITS ? null : idParameter(id);
  if (workshopId === null) return <Redirect href={ADMIN_HOME} />;
  // The key remounts the screen when the id changes, so nothing typed for workshop 7 shows up in
  // workshop 8.
  return (
    <WorkshopsAdminRoute>
      <Screen key={workshopId} workshopId={workshopId} />
    </WorkshopsAdminRoute>
  );
}
