/*
 * Shows the current status of a group and the form to change it, or just an explanation when the
 * group is closed and can't be reopened. The draft and the save state live here, so they outlast a
 * refresh of the loaded group. After a save, the screen is left through the guard that also
 * watches for unsaved edits.
 */
import { useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { LoadedData } from '../../kit/LoadedData';
import { PanelScreen } from '../../kit/PanelScreen';
import { Body, Heading } from '../../kit/PanelTexts';
import { useFocusLoad } from '../../kit/useFocusLoad';
import { useSaveGuard } from '../../kit/useSaveGuard';
import { useWrite } from '../../kit/useWrite';
import { meetingHref } from '../addresses';
import { statusFormOf } from '../forms/statusForm';
import { StatusFields } from './StatusFields';
import type { StatusDraft } from './statusDraft';

const { editor, status: texts, statuses } = pl.meetingPanel;

export function StatusScreen({ groupId }: { groupId: number }) {
  const router = useRouter();
  const read = useCallback(() => getMeetingPanelService().editor(groupId), [groupId]);
  const load = useFocusLoad(read);
  // Null until the first edit, so an untouched form follows each load. From then on the draft
  // keeps its own base, even when a refresh brings a newer group.
  const [draft, setDraft] = useState<StatusDraft | null>(null);
  const saving = useWrite();
  const leave = useSaveGuard(draft !== null && isDirty(draft), saving);

  return (
    <PanelScreen refreshFailure={load.failure}>
      <Heading>{texts.title}</Heading>
      <LoadedData load={load}>
        {({ group }) => (
          <>
            <Body>{texts.current(statuses[group.status])}</Body>
            {group.status === 'closed' && !group.can_reopen ? (
              <Body>{editor.closedInfo}</Body>
            ) : (
              <StatusFields
                draft={draft ?? { form: statusFormOf(group), base: group }}
                onDraft={setDraft}
                saving={saving}
                onSaved={() => leave(() => router.dismissTo(meetingHref(groupId)))}
                onReload={() => {
                  setDraft(null);
                  load.reload();
                }}
              />
            )}
          </>
        )}
      </LoadedData>
    </PanelScreen>
  );
}

/**
 * Comparing JSON depends on the order of keys. That holds because edits are spread over a form
 * from statusFormOf, and overwriting a key keeps its place. A letter typed and deleted again
 * leaves the draft unchanged.
 */
const isDirty = ({ form, base }: StatusDraft) =>
  JSON.stringify(form) !== JSON.stringify(statusFormOf(base));
