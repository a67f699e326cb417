/*
 * Edits one slot, stored or new, and saves it. The draft, the lock and the state of the save
 * belong to the parent and come in as props, so edits leave through onDraft and come back with the
 * next render. A draft with a base is sent as a patch through updateOnce; one without is created.
 * The outcome then decides between leaving, locking the form and offering a reload.
 */
import type { WriteResult } from '@/account/session/callResults';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { confirmReload } from '../../kit/confirmReload';
import { NoticeView } from '../../kit/NoticeView';
import { useUpdateOnce } from '../../kit/useUpdateOnce';
import type { Write } from '../../kit/useWrite';
import { changedAccess, isSlotMadeBy, slotCreateBody, slotPatchBody } from '../forms/slotBody';
import { firstForm, isDirty, type SlotDraft } from '../forms/slotDraft';
import { type PanelSlot, parseEditor } from '../records/editorState';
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
  const { isBusy, isUnanswered, notice, errors, say, settle, send } = saving;
  const updateOnce = useUpdateOnce({
    update: async (
      { form, replacesRule }: SlotDraft,
      slot: PanelSlot,
    ): Promise<WriteResult<unknown>> => {
      // Example: a duration goes from 60 to 90 and the save gets no answer, then it is put back to
      // 60. The patch is empty against the slot, yet the server may hold 90, so it has to be sent.
      // Without such an open save, an empty patch counts as done and costs no request.
      const { body, errors, isEmpty } = slotPatchBody(form, firstForm(slot), slot, replacesRule);
      if (!body) return { kind: 'invalid', detail: '', errors };
      // What is taken back may have been saved.
      if (isEmpty && !isUnanswered) return { kind: 'ok', data: slot };
      return getMeetingPanelService().updateSlot(groupId, slot.id, body);
    },
    // The state covers the whole group, so the slot is picked out by the id of the base. Null
    // means that it isn't there or that the state couldn't be read.
    parse: (state) => parseEditor(state)?.slots.find(({ id }) => id === base?.id) ?? null,
    isMadeBy: (slot, { form }) => isSlotMadeBy(slot, form),
    secretsOf: ({ form }) => changedAccess(form),
  });

  // An uncertain update leaves the form open, since a repeated patch goes to the same slot id. An
  // uncertain creation has no id to go by, so it locks the form and offers the reload.
  const save = async () => {
    const result = await send(() => (base ? updateOnce(draft, base) : createSlot(groupId, draft)));
    if (result?.kind === 'ok') onDone();
    if (result?.kind === 'uncertain' && !base) {
      onLock();
      say({ text: texts.createUncertain, offersReload: true });
    }
  };

  const replaceRule = async () => {
    const { replaceTitle, replaceBody, replaceYes } = texts;
    if (!(await confirmAction(replaceTitle, replaceBody, replaceYes))) return;
    // Turning pattern from null to weekly makes RuleFields show its choices. The flag goes on to
    // slotPatchBody, which is how the patch learns that the old rule is given up.
    onDraft({ ...draft, form: { ...draft.form, pattern: 'weekly' }, replacesRule: true });
  };

  const reload = async () => {
    // The group's list of slots tells whether the new one is there.
    if (isLocked) return onDone();
    // Refusing keeps both the draft and the notice. The question is skipped when there is nothing
    // to lose.
    if (isDirty(draft) && !(await confirmReload())) return;
    settle();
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

/**
 * A form without a valid body ends here as "invalid" with its errors, the same shape the update
 * gives, and no request is made.
 */
async function createSlot(groupId: number, { form }: SlotDraft): Promise<WriteResult<unknown>> {
  const { body, errors } = slotCreateBody(form);
  if (!body) return { kind: 'invalid', detail: '', errors };
  return getMeetingPanelService().createSlot(groupId, body);
}
