/*
 * Edits an existing workshop together with its poster. `record` is the state shown by the parent,
 * while `draft` holds the typed form and the `base` it is compared with. Saving, unpublishing and
 * reloading run through `changes.make`, and the poster is given the same `changes`, so they share
 * one busy state and one notice.
 */
import { useRouter } from 'expo-router';
import { Alarm } from '@/admin/kit/Alarm';
import { displayDateTime } from '@/admin/kit/dateTexts';
import { NoticeView } from '@/admin/kit/NoticeView';
import { Body, Heading } from '@/admin/kit/PanelTexts';
import { useSaveGuard } from '@/admin/kit/useSaveGuard';
import { useUpdateOnce } from '@/admin/kit/useUpdateOnce';
import { Button } from '@/frame/kit/Button';
import { getWorkshopsAdminService } from '@/services';
import { pl } from '@/text/pl';
import { previewHref } from '../addresses';
import {
  type AdminWorkshop,
  parseEditor,
  type WorkshopAdminOptions,
} from '../records/adminWorkshop';
import { PosterCard } from './PosterCard';
import { useChanges } from './useChanges';
import { useDraft } from './useDraft';
import { usePoster } from './usePoster';
import { WorkshopFields } from './WorkshopFields';
import { changesContact, hasChanges, isMadeBy, patchBody, type WorkshopForm } from './workshopForm';

const { editor: texts } = pl.workshopsAdmin;
const { invalid, saving } = pl.meetingPanel.common;

const SAVING_PUBLISHED = {
  title: texts.publishedSaveTitle,
  body: texts.publishedSaveBody,
  yes: texts.publishedSaveYes,
};
const UNPUBLISHING = {
  title: texts.unpublishTitle,
  body: texts.unpublishBody,
  yes: texts.unpublish,
};

interface WorkshopEditorProps {
  options: WorkshopAdminOptions;
  record: AdminWorkshop;
  /** Shows a newer state of the workshop. */
  onRecord: (record: AdminWorkshop) => void;
}

export function WorkshopEditor({ options, record, onRecord }: WorkshopEditorProps) {
  const router = useRouter();
  const { id, published } = record;
  const draft = useDraft(record);
  // Both steps belong together: the parent shows the new record, and the draft takes it as its
  // base. When the versions of the two differ, the alarm below appears.
  const adopt = (next: AdminWorkshop) => {
    onRecord(next);
    draft.rebase(next);
  };
  const changes = useChanges(adopt);
  const { isBusy, isUnanswered, notice, errors, say } = changes;
  const poster = usePoster({ record, base: draft.base, changes });
  // A poster goes its way also when the admin doesn't wait for it.
  const isSaving = isBusy && !poster.isSending;
  // A picture that is picked but not yet sent counts as unsaved work, just like typed text.
  useSaveGuard(draft.isDirty || (poster.picked !== null && !poster.isSending), {
    isBusy: isSaving,
    isUnanswered,
  });

  // The patch is built from the base handed in and not from `draft.base`, so it fits whichever
  // record the hook passes.
  const updateOnce = useUpdateOnce({
    update: async (typed: WorkshopForm, base: AdminWorkshop) => {
      const patch = patchBody(typed, base);
      if (patch.kind === 'invalid') return { ...patch, detail: '' };
      return getWorkshopsAdminService().update(id, patch.body);
    },
    parse: parseEditor,
    isMadeBy,
    // The contact can't be read back from the server, so the hook is told when the typed form
    // changes it.
    secretsOf: (typed) => (changesContact(typed) ? ['contact'] : []),
  });

  // The preview shows what is stored. A draft is therefore saved first, while for a published
  // workshop the button comes straight here and typed changes don't appear.
  const openPreview = () => router.push(previewHref(id));
  const save = async (opensPreview: boolean) => {
    // An invalid form ends here, before any question is asked or anything is sent.
    const patch = patchBody(draft.form, draft.base);
    if (patch.kind === 'invalid') return say({ text: invalid }, patch.errors);
    if (opensPreview && !(await poster.mayLeaveBehind())) return;
    // What is taken back may have been saved.
    const isInDoubt = isUnanswered && draft.isTouched;
    // With nothing to send, the form counts as saved. The exception is a touched form after an
    // unanswered save: a title changed, sent and typed back gives an empty patch, though the
    // server may hold the changed one. The question is asked only for a published workshop.
    const isSaved =
      (!hasChanges(patch.body) && !isInDoubt) ||
      (await changes.make(() => updateOnce(draft.form, draft.base), {
        ask: published && SAVING_PUBLISHED,
      }));
    // Without a success the draft stays as typed, and the preview doesn't open.
    if (!isSaved) return;
    draft.drop();
    say({ text: texts.saved, polite: true });
    if (!opensPreview) return;
    // The picked picture is given up only now, after the save, so a failed save doesn't cost the
    // admin the picture.
    poster.cancel();
    openPreview();
  };
  const unpublish = () =>
    changes.make(() => getWorkshopsAdminService().unpublish(id), {
      ask: UNPUBLISHING,
      done: texts.unpublished,
    });
  // The closing text is chosen at the press, by whether there were typed changes then.
  const reload = () =>
    changes.make(() => getWorkshopsAdminService().editor(id), {
      isReload: true,
      done: draft.isDirty ? texts.reloadedKept : texts.reloaded,
    });

  const saveLabel = published ? texts.save : texts.saveDraft;
  return (
    <>
      <Heading>{texts.titleEdit}</Heading>
      <Body>{published ? texts.statePublished : texts.stateDraft}</Body>
      <Body small>{texts.lastChange(displayDateTime(record.updated_at))}</Body>
      {draft.base.version !== record.version && <Alarm text={texts.changedMeanwhile} />}
      <WorkshopFields
        options={options}
        record={record}
        form={draft.form}
        onChange={draft.change}
        errors={errors}
        conflicts={draft.conflicts}
        isBusy={isBusy}
      />
      <PosterCard record={record} poster={poster} isBusy={isBusy} />
      <Button
        primary
        label={isSaving ? saving : saveLabel}
        busy={isBusy}
        onPress={() => save(false)}
      />
      <Button
        label={texts.preview}
        busy={isBusy}
        onPress={published ? openPreview : () => save(true)}
      />
      {published && <Button label={texts.unpublish} busy={isBusy} onPress={unpublish} />}
      <NoticeView notice={notice} onReload={reload} reloadLabel={texts.reload} />
    </>
  );
}
