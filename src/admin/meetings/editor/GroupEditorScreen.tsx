import { useRouter } from 'expo-router';
import { useState } from 'react';
import { GroupAnnouncementsSection } from '@/announcements/managed/GroupAnnouncementsSection';
import { Button } from '@/frame/kit/Button';
import { useDiscardGuard } from '@/frame/kit/useDiscardGuard';
import { EventsAdminSection } from '@/meetingEvents/groupEditor/EventsAdminSection';
import { pl } from '@/text/pl';
import { LoadedData } from '../../kit/LoadedData';
import { PanelScreen } from '../../kit/PanelScreen';
import { Heading } from '../../kit/PanelTexts';
import { useWrite } from '../../kit/useWrite';
import { historyHref } from '../addresses';
import { type GroupForm, groupFormOf } from '../forms/groupForm';
import type { PanelGroup } from '../records/editorState';
import { ConfirmSection } from './ConfirmSection';
import { DataSection } from './DataSection';
import { ReportsSection } from './ReportsSection';
import { SlotsSection } from './SlotsSection';
import { StatusSection } from './StatusSection';
import { UpcomingSection } from './UpcomingSection';
import { useGroupEditor } from './useGroupEditor';

const { editor: texts } = pl.meetingPanel;

/** What the member has typed, over the group as it was when they began. */
export interface GroupDraft {
  form: GroupForm;
  base: PanelGroup;
}

/** Only a main admin changes it now. */
const isClosedForGood = ({ status, can_reopen }: PanelGroup) => status === 'closed' && !can_reopen;

export function GroupEditorScreen({ groupId }: { groupId: number }) {
  const router = useRouter();
  const editor = useGroupEditor(groupId);
  const [draft, setDraft] = useState<GroupDraft | null>(null);
  const saving = useWrite();
  useDiscardGuard(draft !== null && isDirty(draft), { isSaving: saving.isBusy });

  return (
    <PanelScreen refreshFailure={editor.load.failure}>
      <LoadedData load={editor.load}>
        {(data) => {
          const isClosed = isClosedForGood(data.group);
          return (
            <>
              <Heading>{data.group.name}</Heading>
              <ConfirmSection editor={editor} group={data.group} isClosed={isClosed} />
              <StatusSection group={data.group} isClosed={isClosed} />
              <DataSection
                editor={editor}
                data={data}
                isClosed={isClosed}
                draft={draft}
                onDraft={setDraft}
                saving={saving}
              />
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

const isDirty = ({ form, base }: GroupDraft) =>
  JSON.stringify(form) !== JSON.stringify(groupFormOf(base));
