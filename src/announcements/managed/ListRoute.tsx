/*
 * Leads away from a list's address while the module is off, and otherwise shows the list to
 * members only.
 */
import { type Href, Redirect } from 'expo-router';
import type { ReactNode } from 'react';
import { MemberOnly } from '@/account/MemberOnly';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { pl } from '@/text/pl';

interface ListRouteProps {
  /** Where its address leads while there are no announcements. */
  otherwise: Href;
  children: ReactNode;
}

export function ListRoute({ otherwise, children }: ListRouteProps) {
  const isAvailable = useModuleAvailable('announcements');
  // Comes before the check for a member, so nobody is asked to sign in for a module that is off.
  if (!isAvailable) return <Redirect href={otherwise} />;
  return <MemberOnly signedOutText={pl.meetingPanel.common.signedOut}>{children}</MemberOnly>;
}
