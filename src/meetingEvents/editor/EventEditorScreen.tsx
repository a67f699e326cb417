/*
 * Loads what the event editor needs and holds the draft that the editor changes. Until the first
 * edit there is no draft, and the form is derived on each render from the loaded event or the
 * prefill. From then on the draft keeps its own base, so a later load doesn't replace what was
 * typed. The same `saving` object serves the editor and the guard that is asked before leaving.
 */
import { useRouter } from 'expo-router';
import { useCallback, useState } from 'react';
import type { ReadResult, WriteResult } from '@/account/session/callResults';
import { Alarm } from '@/admin/kit/Alarm';
import { BackToAdmin } from '@/admin/kit/BackToAdmin';
import { writeFailureText } from '@/admin/kit/failureTexts';
import { LoadedData } from '@/admin/kit/LoadedData';
import { PanelScreen } from '@/admin/kit/PanelScreen';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { useSaveGuard } from '@/admin/kit/useSaveGuard';
import { useWrite } from '@/admin/kit/useWrite';
import { meetingHref } from '@/admin/meetings/addresses';
import { getMeetingEventsService, getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import type { AdminMeetingEvent } from '../records/adminEvent';
import { EventEditor } from './EventEditor';
import type { EventDraft, EventEditorData } from './eventDraft';
import { type EventPrefill, formOf, isDirty, prefillForm } from './eventForm';

interface EventEditorScreenProps {
  groupId: number;
  /** Null for a new event. */
  eventId: string | null;
  prefill: EventPrefill | null;
}

export function EventEditorScreen({ groupId, eventId, prefill }: EventEditorScreenProps) {
  const router = useRouter();
  // The callback keeps its identity while the group stays the same, so a render alone doesn't hand
  // the hook a new loader.
  const load = useFocusLoad(useCallback(() => readAll(groupId), [groupId]));
  const [draft, setDraft] = useState<EventDraft | null>(null);
  const saving = useWrite(writeText);
  const untouched = (base: AdminMeetingEvent | null) =>
    base ? formOf(base) : prefillForm(prefill);
  // Compared with the draft's own base, not the latest load. A letter typed into the note and
  // deleted again leaves no changes.
  const hasChanges = draft !== null && isDirty(draft.form, untouched(draft.base));
  const leave = useSaveGuard(hasChanges, saving);

  const close = () => leave(() => router.dismissTo(meetingHref(groupId)));
  const reload = () => {
    // Without this the old draft would go on hiding the freshly loaded event.
    setDraft(null);
    load.reload();
  };

  return (
    <PanelScreen refreshFailure={load.failure}>
      <LoadedData load={load}>
        {(data) => {
          // A new event has a null id, which matches no record, so its form comes from the
          // prefill.
          const saved = data.list.results.find(({ id }) => id === eventId) ?? null;
          // Shown only while nothing has been typed. With a draft the editor stays, even if the
          // event has left the list.
          if (!draft && eventId !== null && !saved) return <Gone />;
          return (
            <EventEditor
              groupId={groupId}
              data={data}
              draft={draft ?? { form: untouched(saved), base: saved }}
              hasChanges={hasChanges}
              onDraft={setDraft}
              saving={saving}
              onDone={close}
              onReload={reload}
            />
          );
        }}
      </LoadedData>
    </PanelScreen>
  );
}

const writeText = (result: WriteResult<unknown>) =>
  writeFailureText(result, pl.meetingEvents.editor.conflicts);

function Gone() {
  return (
    <>
      <Alarm text={pl.meetingEvents.editor.notFound} />
      <BackToAdmin />
    </>
  );
}

async function readAll(groupId: number): Promise<ReadResult<EventEditorData>> {
  const [editor, list] = await Promise.all([
    getMeetingPanelService().editor(groupId),
    getMeetingEventsService().adminList(groupId),
  ]);
  // Both reads run at once. If both fail, the failure of the group's editor data is the one
  // reported.
  if (editor.kind === 'failed') return editor;
  if (list.kind === 'failed') return list;
  return { kind: 'ok', data: { slots: editor.data.slots, list: list.data } };
}
