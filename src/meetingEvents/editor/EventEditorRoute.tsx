/*
 * Opens the event editor for a group from the address, where the id 'new' stands for an event
 * still to be made. Only a new event reads the rest of the query, as its prefill.
 */
import { Redirect } from 'expo-router';
import { ADMIN_HOME } from '@/admin/kit/PanelRoute';
import { GroupRoute } from '@/admin/meetings/GroupRoute';
import { isUuid } from '@/api/uuid';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { EventEditorScreen } from './EventEditorScreen';
import { parsePrefill } from './eventHref';

export function EventEditorRoute() {
  return <GroupRoute screen={EventOfGroup} />;
}

function EventOfGroup({ groupId }: { groupId: number }) {
  const { eventId = '', ...query } = useRouteParameters();
  const isAvailable = useModuleAvailable('meeting_events');
  const isNew = eventId === 'new';
  // Without the module, or with an id that is neither 'new' nor a UUID, the admin is sent to the
  // panel's home.
  if (!isAvailable || !(isNew || isUuid(eventId))) return <Redirect href={ADMIN_HOME} />;
  return (
    <EventEditorScreen
      groupId={groupId}
      eventId={isNew ? null : eventId}
      prefill={isNew ? parsePrefill(query) : null}
    />
  );
}
