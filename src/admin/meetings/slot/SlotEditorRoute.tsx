/*
 * Reads the slot id from the route and opens the editor for it, inside GroupRoute, which supplies
 * the group id.
 */
import { Redirect } from 'expo-router';
import { idParameter } from '@/frame/encoding/idParameter';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { ADMIN_HOME } from '../../kit/PanelRoute';
import { GroupRoute } from '../GroupRoute';
import { SlotEditorScreen } from './SlotEditorScreen';

export function SlotEditorRoute() {
  return <GroupRoute screen={SlotOfGroup} />;
}

function SlotOfGroup({ groupId }: { groupId: number }) {
  const { slotId } = useRouteParameters();
  // "new" is let through before idParameter sees it, because a null from there leads to the
  // redirect.
  const id = slotId === 'new' ? slotId : idParameter(slotId);
  if (id === null) return <Redirect href={ADMIN_HOME} />;
  return <SlotEditorScreen groupId={groupId} slotId={id} />;
}
