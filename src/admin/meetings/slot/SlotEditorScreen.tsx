/*
 * Loads the group's editor state together with the form options, finds the slot to edit and hands
 * both to SlotEditor. What has to last across renders and reloads lives here: the draft, the
 * running save and the lock. SlotEditor reports back through callbacks, and leaving after a save
 * goes through the save guard.
 */
import { useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import type { ReadResult } from '@/account/session/callResults';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { LoadedData } from '../../kit/LoadedData';
import { LoadFailure } from '../../kit/LoadFailure';
import { PanelScreen } from '../../kit/PanelScreen';
import { Heading } from '../../kit/PanelTexts';
import { useFocusLoad } from '../../kit/useFocusLoad';
import { useSaveGuard } from '../../kit/useSaveGuard';
import { useWrite } from '../../kit/useWrite';
import { meetingHref } from '../addresses';
import { draftOf, isDirty, type SlotDraft } from '../forms/slotDraft';
import type { GroupEditorState } from '../records/editorState';
import type { PanelOptions } from '../records/options';
import { SlotEditor } from './SlotEditor';

const { slot: texts } = pl.meetingPanel;

interface SlotEditorScreenProps {
  groupId: number;
  slotId: number | 'new';
}

export function SlotEditorScreen({ groupId, slotId }: SlotEditorScreenProps) {
  const router = useRouter();
  // Stays the same function while the group does, so useFocusLoad isn't given a new one on each
  // render.
  const read = useCallback(() => readAll(groupId), [groupId]);
  const load = useFocusLoad(read);
  // Null until the first edit. Up to then the form is built from the loaded slot on each render
  // and follows a refresh; afterwards the draft stands, together with the base it began from.
  const [draft, setDraft] = useState<SlotDraft | null>(null);
  const saving = useWrite();
  /** The slot may be there already: sending it again could add a second one. */
  const [isLocked, setLocked] = useState(false);
  // A locked draft doesn't count as unsaved, so the guard doesn't hold people on a form they can
  // no longer send.
  const leave = useSaveGuard(draft !== null && isDirty(draft) && !isLocked, saving);

  return (
    <PanelScreen refreshFailure={load.failure}>
      <Heading>{slotId === 'new' ? texts.titleNew : texts.title}</Heading>
      <LoadedData load={load}>
        {({ editor, options }) => {
          // Null and undefined differ here: null is a new slot, undefined one that the group
          // doesn't have. With slots 3 and 5, an id of 7 gives undefined and the not-found
          // message.
          const slot = slotId === 'new' ? null : editor.slots.find(({ id }) => id === slotId);
          if (slot === undefined) return <LoadFailure reason="not-found" onRetry={load.reload} />;
          return (
            <SlotEditor
              groupId={groupId}
              draft={draft ?? draftOf(slot)}
              onDraft={setDraft}
              options={options}
              saving={saving}
              isLocked={isLocked}
              onLock={() => setLocked(true)}
              onDone={() => leave(() => router.dismissTo(meetingHref(groupId)))}
              onReload={() => {
                // Without this the old draft would go on covering the data that the reload brings.
                setDraft(null);
                load.reload();
              }}
            />
          );
        }}
      </LoadedData>
    </PanelScreen>
  );
}

/**
 * Both reads run at once and the screen needs both, so one failure fails the whole. If both fail,
 * the editor's failure is the one returned.
 */
async function readAll(
  groupId: number,
): Promise<ReadResult<{ editor: GroupEditorState; options: PanelOptions }>> {
  const service = getMeetingPanelService();
  const [editor, options] = await Promise.all([service.editor(groupId), service.options()]);
  if (editor.kind === 'failed') return editor;
  if (options.kind === 'failed') return options;
  return { kind: 'ok', data: { editor: editor.data, options: options.data } };
}
