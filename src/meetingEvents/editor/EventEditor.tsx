import { useState } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { goneAfter, writeFailureText } from '@/admin/kit/failureTexts';
import { NoticeView } from '@/admin/kit/NoticeView';
import { Heading } from '@/admin/kit/PanelTexts';
import type { Write } from '@/admin/kit/useWrite';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { getMeetingEventsService } from '@/services';
import { pl } from '@/text/pl';
import { type AdminMeetingEvent, parseAdminEvent } from '../records/adminEvent';
import { EventFields } from './EventFields';
import { eventBody } from './eventBody';
import type { EventDraft, EventEditorData } from './eventDraft';
import { formOf } from './eventForm';
import { updateEvent } from './updateEvent';
import { useCreateOnce } from './useCreateOnce';

const { editor: texts } = pl.meetingEvents;
const { common } = pl.meetingPanel;
const conflictTexts = new Map<string, string>(Object.entries(texts.conflicts));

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
  const { isBusy, notice, errors, say, send } = saving;
  const isFoundedOnMissing = data.list.founded_on_missing;
  const createOnce = useCreateOnce(groupId, isFoundedOnMissing);
  /** The event as somebody else has changed it meanwhile. */
  const [newer, setNewer] = useState<AdminMeetingEvent | null>(null);

  const explain = (result: WriteResult<unknown>) => {
    const isConflict = result.kind === 'conflict';
    const isOutdated = isConflict && result.code === 'version_conflict';
    setNewer(isOutdated ? parseAdminEvent(result.state) : null);
    const known = isConflict && conflictTexts.get(result.code);
    const text = known || writeFailureText(result);
    const notice = text && {
      text,
      offersReload: base !== null && (isOutdated || result.kind === 'uncertain'),
      isGone: goneAfter(result),
    };
    say(notice || null, 'errors' in result ? result.errors : {});
  };

  const save = async () => {
    const prepared = eventBody(form, isFoundedOnMissing);
    if (prepared.kind === 'invalid') return say({ text: common.invalid }, prepared.errors);
    const result = await send(() =>
      base ? updateEvent(groupId, form, base, isFoundedOnMissing) : createOnce(form, prepared.body),
    );
    if (result?.kind === 'ok') onDone();
    else if (result) explain(result);
  };

  const remove = async ({ id }: AdminMeetingEvent) => {
    if (!(await confirmAction(texts.deleteTitle, texts.deleteBody, texts.deleteYes))) return;
    const result = await send(() => getMeetingEventsService().remove(groupId, id));
    // An earlier try may have worked without an answer.
    const isGone = result?.kind === 'failed' && result.reason === 'not-found';
    if (result?.kind === 'ok' || isGone) onDone();
    else if (result) explain(result);
  };

  const reload = async () => {
    const { conflictTitle, conflictNoChanges, conflictYes } = common;
    const isSure =
      !hasChanges || (await confirmAction(conflictTitle, conflictNoChanges, conflictYes));
    if (!isSure) return;
    say(null);
    setNewer(null);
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
      <NoticeView notice={notice} onReload={reload} />
    </>
  );
}
