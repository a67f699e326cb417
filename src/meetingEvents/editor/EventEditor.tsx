/*
 * Shows the form of one event and sends its save or delete. The parent owns the draft: each edit
 * goes up through onDraft and comes back as props, while `saving` holds the busy state, the notice
 * and the field errors. A save is checked here first, then goes out as an update when the draft
 * has a base and as a create when it has none. Success ends in onDone. After another answer a
 * newer record may be kept in local state, and reload then makes it the draft's base.
 */
import { useState } from 'react';
import type { ReadResult } from '@/account/session/callResults';
import { confirmReload } from '@/admin/kit/confirmReload';
import { NoticeView } from '@/admin/kit/NoticeView';
import { Heading } from '@/admin/kit/PanelTexts';
import { useCreateOnce } from '@/admin/kit/useCreateOnce';
import { newerRecord, useUpdateOnce } from '@/admin/kit/useUpdateOnce';
import type { Write } from '@/admin/kit/useWrite';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { getMeetingEventsService } from '@/services';
import { pl } from '@/text/pl';
import { type AdminMeetingEvent, parseAdminEvent } from '../records/adminEvent';
import { EventFields } from './EventFields';
import { changesNothing, type EventBody, eventBody, eventPatch, isSameEvent } from './eventBody';
import type { EventDraft, EventEditorData } from './eventDraft';
import { type EventForm, formOf } from './eventForm';

const { editor: texts } = pl.meetingEvents;
const { common } = pl.meetingPanel;

interface EventEditorProps {
  groupId: number;
  data: EventEditorData;
  draft: EventDraft;
  hasChanges: boolean;
  onDraft: (draft: EventDraft) => void;
  saving: Write;
  onDone: () => void;
  onReload: () => void;
}

export function EventEditor(props: EventEditorProps) {
  const { groupId, data, draft, hasChanges, onDraft, saving, onDone, onReload } = props;
  const { form, base } = draft;
  const { isBusy, notice, errors, say, settle, send } = saving;
  // Decides whether a group anniversary needs typed years, so the check before sending and every
  // patch must use the same value.
  const isFoundedOnMissing = data.list.founded_on_missing;
  // A create without an answer leaves no id to look for, so events are compared by their content
  // instead.
  const createOnce = useCreateOnce({
    create: (body: EventBody) => getMeetingEventsService().create(groupId, body),
    list: () => eventsOf(groupId),
    isMadeBy: isSameEvent,
  });
  /** The event as somebody else has changed it meanwhile. */
  const [newer, setNewer] = useState<AdminMeetingEvent | null>(null);

  const updateOnce = useUpdateOnce({
    // The patch is made against the event passed in, which need not be draft.base, because
    // createOnce is given `update` as well.
    update: async (typed: EventForm, event: AdminMeetingEvent) => {
      const patch = eventPatch(typed, event, isFoundedOnMissing);
      // Returned in the shape of a failed write, so no request goes out for a form that can't be
      // sent.
      if (patch.kind === 'invalid') return { ...patch, detail: '' };
      return getMeetingEventsService().update(groupId, event.id, patch.body);
    },
    parse: parseAdminEvent,
    // A fresh patch against the record shows what is still unsaved. If only the version is left in
    // it, the record already holds all that was typed.
    isMadeBy: (event, typed) => {
      const left = eventPatch(typed, event, isFoundedOnMissing);
      return left.kind === 'ready' && changesNothing(left.body);
    },
  });
  const update = (event: AdminMeetingEvent) => updateOnce(form, event);

  const save = async () => {
    const prepared = eventBody(form, isFoundedOnMissing);
    if (prepared.kind === 'invalid') return say({ text: common.invalid }, prepared.errors);
    // The prepared body is used only for a create. For an existing event it serves as the check,
    // and `update` works out its own smaller patch.
    const result = await send(() => (base ? update(base) : createOnce(prepared.body, update)));
    if (result?.kind === 'ok') onDone();
    else if (result) setNewer(newerRecord(result, parseAdminEvent));
  };

  const remove = async ({ id }: AdminMeetingEvent) => {
    if (!(await confirmAction(texts.deleteTitle, texts.deleteBody, texts.deleteYes))) return;
    const result = await send(() => getMeetingEventsService().remove(groupId, id));
    // An earlier try may have worked without an answer.
    const isGone = result?.kind === 'failed' && result.reason === 'not-found';
    // An event that is already gone counts as deleted, so both cases close the editor.
    if (result?.kind === 'ok' || isGone) onDone();
    else if (result) setNewer(newerRecord(result, parseAdminEvent));
  };

  const reload = async () => {
    // Asks only when typed text would be lost.
    if (hasChanges && !(await confirmReload())) return;
    settle();
    setNewer(null);
    // `newer` still holds this render's value although the state was just cleared. Form and base
    // change together, so the draft counts as unchanged and the next patch carries the newer
    // version.
    if (newer) onDraft({ form: formOf(newer), base: newer });
    else onReload();
  };

  return (
    <>
      <Heading>{base ? texts.titleEdit : texts.titleNew}</Heading>
      <EventFields
        data={data}
        draft={draft}
        onChange={(changed) => onDraft({ form: changed, base })}
        errors={errors}
        disabled={isBusy}
      />
      <Button primary label={isBusy ? common.saving : texts.save} busy={isBusy} onPress={save} />
      {base && <Button label={texts.delete} disabled={isBusy} onPress={() => remove(base)} />}
      {/* A new event has nothing to load anew. */}
      <NoticeView notice={notice} onReload={base ? reload : undefined} />
    </>
  );
}

/**
 * Reduces the list reply to its events and passes a failure on as it is.
 */
async function eventsOf(groupId: number): Promise<ReadResult<AdminMeetingEvent[]>> {
  const list = await getMeetingEventsService().adminList(groupId);
  return list.kind === 'ok' ? { kind: 'ok', data: list.data.results } : list;
}
