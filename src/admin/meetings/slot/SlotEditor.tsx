import type { WriteResult } from '@/account/session/callResults';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { confirmReload } from '../../kit/confirmReload';
import { NoticeView } from '../../kit/NoticeView';
import type { Write } from '../../kit/useWrite';
import { slotCreateBody, slotPatchBody } from '../forms/slotBody';
import { firstForm, isDirty, type SlotDraft } from '../forms/slotDraft';
import type { GroupEditorState } from '../records/editorState';
import type { PanelOptions } from '../records/options';
import { SlotForm } from './SlotForm';

const { common, slot: texts } = pl.meetingPanel;

interface SlotEditorProps {
  groupId: number;
  draft: SlotDraft;
  onDraft: (draft: SlotDraft) => void;
  options: PanelOptions;
  saving: Write;
  isLocked: boolean;
  onLock: () => void;
  onDone: () => void;
  onReload: () => void;
}

export function SlotEditor(props: SlotEditorProps) {
  const { groupId, draft, onDraft, options, saving, isLocked, onLock, onDone, onReload } = props;
  const { base } = draft;
  const { isBusy, notice, errors, say, send } = saving;

  const save = async () => {
    const prepared = prepare(groupId, draft);
    if (prepared.kind === 'unchanged') return onDone();
    if (prepared.kind === 'invalid') return say({ text: common.invalid }, prepared.errors);
    const result = await send(prepared.write);
    if (result?.kind === 'ok') onDone();
    if (result?.kind === 'uncertain' && !base) {
      onLock();
      say({ text: texts.createUncertain, offersReload: true });
    }
  };

  const replaceRule = async () => {
    const { replaceTitle, replaceBody, replaceYes } = texts;
    if (!(await confirmAction(replaceTitle, replaceBody, replaceYes))) return;
    onDraft({ ...draft, form: { ...draft.form, pattern: 'weekly' }, replacesRule: true });
  };

  const reload = async () => {
    // The group's list of slots tells whether the new one is there.
    if (isLocked) return onDone();
    if (isDirty(draft) && !(await confirmReload())) return;
    say(null);
    onReload();
  };

  const label = base ? texts.save : texts.create;
  return (
    <>
      <SlotForm
        value={draft.form}
        onChange={(form) => onDraft({ ...draft, form })}
        options={options}
        errors={errors}
        slot={base}
        onReplaceRule={replaceRule}
        disabled={isBusy || isLocked}
      />
      <Button
        primary
        label={isBusy ? common.saving : label}
        disabled={isLocked}
        busy={isBusy}
        onPress={save}
      />
      <NoticeView notice={notice} onReload={reload} />
    </>
  );
}

type Prepared =
  | { kind: 'unchanged' }
  | { kind: 'invalid'; errors: Write['errors'] }
  | { kind: 'ready'; write: () => Promise<WriteResult<GroupEditorState>> };

function prepare(groupId: number, { form, base, replacesRule }: SlotDraft): Prepared {
  const service = getMeetingPanelService();
  if (!base) {
    const { body, errors } = slotCreateBody(form);
    return body
      ? { kind: 'ready', write: () => service.createSlot(groupId, body) }
      : { kind: 'invalid', errors };
  }
  const { body, errors, isEmpty } = slotPatchBody(form, firstForm(base), base, replacesRule);
  if (!body) return { kind: 'invalid', errors };
  if (isEmpty) return { kind: 'unchanged' };
  return { kind: 'ready', write: () => service.updateSlot(groupId, base.id, body) };
}
