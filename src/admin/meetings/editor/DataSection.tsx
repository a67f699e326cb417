/*
 * Edits the group's name, description, email and founding date. Typing builds a draft that pairs
 * the form with the group it was begun on; saving sends only the differences between the two,
 * through `send`, `editor.change` and `updateOnce`, in that nesting. A version conflict leaves the
 * draft alone and keeps the newer record aside until the member agrees to reload. Draft and write
 * state live in DataSection, so the guard sees them and they outlast DataForm when the group turns
 * out to be closed.
 */
import { useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { confirmReload } from '../../kit/confirmReload';
import { displayDate } from '../../kit/dateTexts';
import { Field } from '../../kit/Field';
import { NoticeView } from '../../kit/NoticeView';
import { Body, Heading } from '../../kit/PanelTexts';
import { useSaveGuard } from '../../kit/useSaveGuard';
import { newerRecord, useUpdateOnce } from '../../kit/useUpdateOnce';
import { useWrite, type Write } from '../../kit/useWrite';
import {
  describeGroupChanges,
  type GroupForm,
  groupChanges,
  groupFormOf,
  isGroupMadeBy,
} from '../forms/groupForm';
import { type GroupEditorState, type PanelGroup, parseEditor } from '../records/editorState';
import type { GroupEditor } from './useGroupEditor';

const { common, editor: texts } = pl.meetingPanel;

interface DataSectionProps {
  editor: GroupEditor;
  data: GroupEditorState;
  isClosed: boolean;
}

/** What the member has typed, over the group as it was when they began. */
interface GroupDraft {
  form: GroupForm;
  base: PanelGroup;
}

/** The group's own data. What is typed stays in here, so that a letter redraws no long lists. */
export function DataSection({ editor, data, isClosed }: DataSectionProps) {
  const [draft, setDraft] = useState<GroupDraft | null>(null);
  const saving = useWrite();
  useSaveGuard(draft !== null && isDirty(draft), saving);
  const { group } = data;
  return (
    <>
      <Heading level={2}>{texts.dataHeading}</Heading>
      {isClosed ? (
        <>
          <Body>{group.name}</Body>
          {group.description !== '' && <Body>{group.description}</Body>}
        </>
      ) : (
        <DataForm editor={editor} data={data} draft={draft} onDraft={setDraft} saving={saving} />
      )}
    </>
  );
}

/**
 * Compares what the fields show, so a letter typed and deleted again leaves nothing to guard. This
 * relies on the same key order on both sides, which replacing one field by spreading keeps.
 */
const isDirty = ({ form, base }: GroupDraft) =>
  JSON.stringify(form) !== JSON.stringify(groupFormOf(base));

/** The record that a conflict brought, and the older one that was in view then. */
interface Newer {
  record: GroupEditorState;
  than: GroupEditorState;
}

interface DataFormProps extends Omit<DataSectionProps, 'isClosed'> {
  draft: GroupDraft | null;
  onDraft: (draft: GroupDraft | null) => void;
  saving: Write;
}

function DataForm({ editor, data, draft, onDraft, saving }: DataFormProps) {
  const [newer, setNewer] = useState<Newer | null>(null);
  const [offersConfirmation, setOffersConfirmation] = useState(false);
  const { isBusy, isUnanswered, notice, errors, say, settle, send } = saving;
  // A record is a whole editor state here, because that is what `parseEditor` reads from a
  // conflict; only its `group` is compared and sent.
  const updateOnce = useUpdateOnce({
    update: (typed: GroupForm, { group }: GroupEditorState) =>
      getMeetingPanelService().updateGroup(group.id, {
        version: group.version,
        ...groupChanges(typed, group).changes,
      }),
    parse: parseEditor,
    isMadeBy: ({ group }, typed) => isGroupMadeBy(group, typed),
  });
  // Once there is a draft, its base stays put even if newer data loads. Otherwise the save would
  // carry the newer version and silently overwrite a change the member never saw.
  const base = draft?.base ?? data.group;
  const form = draft?.form ?? groupFormOf(base);
  const { changes, errors: unreadable } = groupChanges(form, base);
  // The founding date is also compared as text, so that a typed date that yields no change can
  // still be saved or, if unreadable, reported on pressing.
  const canSave =
    // What is taken back may have been saved.
    isUnanswered ||
    Object.keys(changes).length > 0 ||
    form.foundedOn !== displayDate(base.founded_on);

  const fieldFor = (field: keyof GroupForm) => ({
    value: form[field],
    // The first letter fixes the base; later ones pass the same one on.
    onChange: (text: string) => onDraft({ form: { ...form, [field]: text }, base }),
    editable: !isBusy,
  });

  const save = async () => {
    // Nothing is sent while a field can't be read, and the draft stays as typed.
    if (Object.keys(unreadable).length > 0) return say({ text: common.invalid }, unreadable);
    setNewer(null);
    setOffersConfirmation(false);
    // `send` is outermost, so a second press is turned away before it reaches `editor.change`. It
    // also spans both tries when `updateOnce` has to send again, and the draft's base replaces the
    // group in view so that its version goes out.
    const result = await send(() =>
      editor.change(() => updateOnce(form, { ...data, group: base })),
    );
    // Without a draft the fields fall back to the group in view. After any other result the draft
    // stays, ready for another try.
    if (result?.kind === 'ok') {
      onDraft(null);
      setOffersConfirmation(true);
      say({ text: common.saved, polite: true });
    }
    // `data` is what was in view when save was pressed, which lets `reload` tell later whether
    // something else has been loaded.
    const record = result && newerRecord(result, parseEditor);
    if (record) setNewer({ record, than: data });
  };

  const reload = async () => {
    const lost = describeGroupChanges(changes);
    if (!(await confirmReload(lost ? common.conflictBody(lost) : undefined))) return;
    settle();
    onDraft(null);
    // `newer` keeps its value for the rest of this call, so the check below still works. If A was
    // in view at the conflict and still is, the record that came with it is put in place; if a
    // refresh has brought B meanwhile, the group is loaded again.
    setNewer(null);
    // What has been loaded since may be newer still.
    if (newer?.than === data) editor.load.set(newer.record);
    else editor.load.reload();
  };

  // Shares `saving` with the form, so confirming and saving can't overlap. The offer goes away
  // even when confirming fails; the notice then tells why.
  const confirm = async () => {
    const result = await send(editor.confirm);
    setOffersConfirmation(false);
    if (result?.kind === 'ok') say({ text: texts.confirmed, polite: true });
  };

  return (
    <>
      <Field label={texts.name} max={200} errors={errors.name} {...fieldFor('name')} />
      <Field
        label={texts.description}
        max={2000}
        multiline
        errors={errors.description}
        {...fieldFor('description')}
      />
      <Field
        label={texts.email}
        keyboard="email-address"
        errors={errors.email}
        {...fieldFor('email')}
      />
      <Field
        label={texts.foundedOn}
        hint={common.dateHint}
        errors={errors.founded_on}
        {...fieldFor('foundedOn')}
      />
      <Button
        primary
        label={isBusy ? common.saving : texts.save}
        disabled={!canSave}
        busy={isBusy}
        onPress={save}
      />
      <NoticeView notice={notice} onReload={reload} />
      {offersConfirmation && <Button label={texts.confirmAll} busy={isBusy} onPress={confirm} />}
    </>
  );
}
