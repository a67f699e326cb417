/*
 * Edits the status of a group and saves it, on a draft that the parent holds. Saving checks the
 * form, asks before a group is closed and then goes through updateOnce, whose update step first
 * compares the group on the server with the one the draft began from. Only a plain success calls
 * onSaved; notices and errors of other outcomes come from the shared save state.
 */
import type { WriteResult } from '@/account/session/callResults';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { Alarm, OtherErrors } from '../../kit/Alarm';
import { Choice } from '../../kit/Choice';
import { Field } from '../../kit/Field';
import { NoticeView } from '../../kit/NoticeView';
import { useUpdateOnce } from '../../kit/useUpdateOnce';
import type { Write } from '../../kit/useWrite';
import { isStatusMadeBy, type StatusForm, sameStatus, statusBody } from '../forms/statusForm';
import { type GroupEditorState, type PanelGroup, parseEditor } from '../records/editorState';
import { GROUP_STATUSES } from '../records/values';
import type { StatusDraft } from './statusDraft';
import { TargetPicker } from './TargetPicker';

const { common, status: texts, statuses } = pl.meetingPanel;

const OPTIONS = GROUP_STATUSES.map((value) => ({ value, label: statuses[value] }));
/**
 * The names whose errors have a place of their own here. moved_to_group_id is one of them because
 * the Alarm below shows it; TargetPicker takes no errors.
 */
const OWN_FIELDS = ['status', 'note', 'suspended_until', 'moved_to_group_id'];

interface StatusFieldsProps {
  draft: StatusDraft;
  onDraft: (draft: StatusDraft) => void;
  saving: Write;
  onSaved: () => void;
  onReload: () => void;
}

export function StatusFields({ draft, onDraft, saving, onSaved, onReload }: StatusFieldsProps) {
  const { form, base } = draft;
  const { isBusy, notice, errors, say, settle, send } = saving;
  const updateOnce = useUpdateOnce({
    update: setUnlessChanged,
    // Picks the group out of the state, so that it can be compared with the form. Null if the
    // state can't be read.
    parse: (state) => parseEditor(state)?.group ?? null,
    isMadeBy: isStatusMadeBy,
  });
  // Passes the base on untouched. It has to remain the group as it was at the start, or a change
  // made by someone else in the meantime would go unnoticed.
  const change = (changes: Partial<typeof form>) =>
    onDraft({ form: { ...form, ...changes }, base });

  // The order matters: a form with errors stops before the question, so nobody confirms a closing
  // that can't be sent.
  const save = async () => {
    const { body, errors: wrong } = statusBody(form);
    if (Object.keys(wrong).length > 0) return say({ text: common.invalid }, wrong);
    // Only the step into closed is confirmed. Going from active to closed asks; changing the note
    // of a group that is closed already doesn't.
    if (body.status === 'closed' && base.status !== 'closed') {
      const isSure = await confirmAction(texts.closeTitle, texts.closeBody, texts.closeYes);
      if (!isSure) return;
    }
    const result = await send(() => updateOnce(form, base));
    if (result?.kind === 'ok') onSaved();
  };

  return (
    <>
      <Choice
        label={texts.choose}
        options={OPTIONS}
        value={form.status}
        onChange={(status) => change({ status })}
        errors={errors.status}
        disabled={isBusy}
      />
      {form.status === 'suspended' && (
        <Field
          label={texts.untilLabel}
          hint={common.dateHint}
          value={form.until}
          onChange={(until) => change({ until })}
          errors={errors.suspended_until}
          editable={!isBusy}
        />
      )}
      {form.status === 'moved' && (
        <TargetPicker
          group={base}
          target={form.target}
          onChange={(target) => change({ target })}
          disabled={isBusy}
        />
      )}
      <Field
        label={texts.noteLabel}
        hint={texts.noteHint}
        multiline
        max={300}
        value={form.note}
        onChange={(note) => change({ note })}
        errors={errors.note}
        editable={!isBusy}
      />
      <OtherErrors errors={errors} known={OWN_FIELDS} />
      <Alarm text={errors.moved_to_group_id?.join(' ') ?? null} />
      <Button primary label={isBusy ? common.saving : texts.save} busy={isBusy} onPress={save} />
      <NoticeView
        notice={notice}
        onReload={() => {
          // Settles the save that the notice belongs to before the parent drops the draft and
          // loads again.
          settle();
          onReload();
        }}
      />
    </>
  );
}

/**
 * The server takes a status whatever came before it. People may travel to a closed door when an
 * older form undoes what another admin has just announced, so that is looked up first.
 */
async function setUnlessChanged(
  form: StatusForm,
  base: PanelGroup,
): Promise<WriteResult<GroupEditorState>> {
  const service = getMeetingPanelService();
  // If this read fails, nothing is set and the failure itself is the result.
  const now = await service.editor(base.id);
  if (now.kind === 'failed') return now;
  // Example: the form was begun while the group was active, and another admin has suspended it
  // since. The two differ, so setStatus isn't called and the conflict below is returned.
  if (sameStatus(now.data.group, base)) return service.setStatus(base.id, statusBody(form).body);
  // Made here without a refusal from the server, but in the form of a conflict. It carries the
  // state just read, from which parse above can take the current group.
  return { kind: 'conflict', code: 'version_conflict', detail: '', errors: {}, state: now.data };
}
