/*
 * Lists a group's events inside the group's editor and leads to the event editor. The section
 * loads its own list, while the group and its slots come from the surrounding editor. Results,
 * suggestion and the hint about a missing first day all come from that one reply.
 */
import { useRouter } from 'expo-router';
import { useCallback } from 'react';
import { LoadedData } from '@/admin/kit/LoadedData';
import { Body, Heading } from '@/admin/kit/PanelTexts';
import { RefreshScope } from '@/admin/kit/RefreshScope';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import type { GroupEditorState } from '@/admin/meetings/records/editorState';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { getMeetingEventsService } from '@/services';
import { pl } from '@/text/pl';
import { eventHref } from '../editor/eventHref';
import { EventCard } from './EventCard';
import { SuggestionCard } from './SuggestionCard';

const { admin: texts } = pl.meetingEvents;

interface EventsAdminSectionProps {
  data: GroupEditorState;
  /**
   * Closing a group leaves its events listed but takes away the suggestion, the first-day hint and
   * the buttons to add or edit.
   */
  isClosed: boolean;
}

/** In the group's editor: what its admins have announced for single dates. */
export function EventsAdminSection(props: EventsAdminSectionProps) {
  // The check stands in its own component, so that EventsOfGroup and its loading aren't mounted at
  // all while the module is unavailable.
  return useModuleAvailable('meeting_events') ? <EventsOfGroup {...props} /> : null;
}

function EventsOfGroup({ data: { group, slots }, isClosed }: EventsAdminSectionProps) {
  const router = useRouter();
  // Tied to the group's id alone, so new `data` for the same group doesn't make a new loader.
  const load = useFocusLoad(
    useCallback(() => getMeetingEventsService().adminList(group.id), [group.id]),
  );
  return (
    <RefreshScope failure={load.failure}>
      <Heading level={2}>{texts.heading}</Heading>
      <LoadedData load={load}>
        {({ results, suggestion, founded_on_missing }) => (
          <>
            {suggestion && !isClosed && (
              <SuggestionCard groupId={group.id} suggestion={suggestion} slots={slots} />
            )}
            {founded_on_missing && !isClosed && <Body small>{texts.foundedOnMissing}</Body>}
            {results.length === 0 && <Body>{texts.none}</Body>}
            {results.map((event) => (
              <EventCard key={event.id} event={event} slots={slots} isClosed={isClosed} />
            ))}
            {!isClosed && (
              <Button label={texts.add} onPress={() => router.push(eventHref(group.id, 'new'))} />
            )}
          </>
        )}
      </LoadedData>
    </RefreshScope>
  );
}
