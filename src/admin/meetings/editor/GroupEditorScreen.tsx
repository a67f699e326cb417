/*
 * Puts together the editor of one group from its sections. `useGroupEditor` holds the loaded
 * state, and nothing below LoadedData is drawn without it. Sections that write to the group get
 * the same `editor`, so a change in one reaches the others through the shared load, while the
 * reports load by themselves from the group's id. Statuses, slots and the history open on screens
 * of their own.
 */
import { useRouter } from 'expo-router';
import { GroupAnnouncementsSection } from '@/announcements/managed/GroupAnnouncementsSection';
import { Button } from '@/frame/kit/Button';
import { EventsAdminSection } from '@/meetingEvents/groupEditor/EventsAdminSection';
import { pl } from '@/text/pl';
import { LoadedData } from '../../kit/LoadedData';
import { PanelScreen } from '../../kit/PanelScreen';
import { Heading } from '../../kit/PanelTexts';
import { historyHref } from '../addresses';
import type { PanelGroup } from '../records/editorState';
import { ConfirmSection } from './ConfirmSection';
import { DataSection } from './DataSection';
import { ReportsSection } from './ReportsSection';
import { SlotsSection } from './SlotsSection';
import { StatusSection } from './StatusSection';
import { UpcomingSection } from './UpcomingSection';
import { useGroupEditor } from './useGroupEditor';

const { editor: texts } = pl.meetingPanel;

/** Only a main admin changes it now. */
const isClosedForGood = ({ status, can_reopen }: PanelGroup) => status === 'closed' && !can_reopen;

/**
 * `groupId` comes from the route and is known before anything has loaded, which is why the reports
 * and the history link use it and not the loaded group.
 */
export function GroupEditorScreen({ groupId }: { groupId: number }) {
  const router = useRouter();
  const editor = useGroupEditor(groupId);

  return (
    <PanelScreen refreshFailure={editor.load.failure}>
      <LoadedData load={editor.load}>
        {(data) => {
          // Worked out once here so that the sections agree. A closed group with `can_reopen` set
          // gives false and stays editable for this admin; with it unset, the sections given this
          // flag leave out their controls. A suspended group is not closed in this sense.
          const isClosed = isClosedForGood(data.group);
          return (
            <>
              <Heading>{data.group.name}</Heading>
              <ConfirmSection editor={editor} group={data.group} isClosed={isClosed} />
              <StatusSection group={data.group} isClosed={isClosed} />
              <DataSection editor={editor} data={data} isClosed={isClosed} />
              <SlotsSection data={data} isClosed={isClosed} />
              <UpcomingSection editor={editor} data={data} />
              <EventsAdminSection data={data} isClosed={isClosed} />
              <GroupAnnouncementsSection group={data.group} readOnly={isClosed} />
              <ReportsSection groupId={groupId} isClosed={isClosed} />
              <Heading level={2}>{texts.historyHeading}</Heading>
              <Button label={texts.history} onPress={() => router.push(historyHref(groupId))} />
            </>
          );
        }}
      </LoadedData>
    </PanelScreen>
  );
}
