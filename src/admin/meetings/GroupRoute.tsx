import { Redirect } from 'expo-router';
import type { ComponentType } from 'react';
import { idParameter } from '@/frame/encoding/idParameter';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { ADMIN_HOME, PanelRoute } from '../kit/PanelRoute';

/** A screen about one group; an address that names none leads to the hub. */
export function GroupRoute({ screen: Screen }: { screen: ComponentType<{ groupId: number }> }) {
  const groupId = idParameter(useRouteParameters().groupId);
  if (groupId === null) return <Redirect href={ADMIN_HOME} />;
  return (
    <PanelRoute>
      <Screen groupId={groupId} />
    </PanelRoute>
  );
}
