import { Redirect, useLocalSearchParams } from 'expo-router';
import { ADMIN_HOME } from '@/admin/kit/PanelRoute';
import { GroupRoute } from '@/admin/meetings/GroupRoute';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { EventEditorScreen } from './EventEditorScreen';
import { type PrefillQuery, parsePrefill } from './eventHref';

const EVENT_ID = /^(new|[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12})$/i;

export function EventEditorRoute() {
  return <GroupRoute screen={EventOfGroup} />;
}

function EventOfGroup({ groupId }: { groupId: number }) {
  const { eventId, ...query } = useLocalSearchParams<{ eventId: string } & PrefillQuery>();
  const isAvailable = useModuleAvailable('meeting_events');
  if (!isAvailable || !EVENT_ID.test(eventId)) return <Redirect href={ADMIN_HOME} />;
  const isNew = eventId === 'new';
  return (
    <EventEditorScreen
      groupId={groupId}
      eventId={isNew ? null : eventId}
      prefill={isNew ? parsePrefill(query) : null}
    />
  );
}
