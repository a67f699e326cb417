import { useRouter } from 'expo-router';
import { Alarm } from '@/admin/kit/Alarm';
import { displayDateTime } from '@/admin/kit/dateTexts';
import { NoticeView } from '@/admin/kit/NoticeView';
import { Body, Heading } from '@/admin/kit/PanelTexts';
import { Button } from '@/frame/kit/Button';
import { useDiscardGuard } from '@/frame/kit/useDiscardGuard';
import { getWorkshopsAdminService } from '@/services';
import { pl } from '@/text/pl';
import { previewHref } from '../addresses';
import type { AdminWorkshop, WorkshopAdminOptions } from '../records/adminWorkshop';
import { PosterCard } from './PosterCard';
import { useChanges } from './useChanges';
import { useDraft } from './useDraft';
import { usePoster } from './usePoster';
import { WorkshopFields } from './WorkshopFields';
import { hasChanges, patchBody } from './workshopForm';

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
  const adopt = (next: AdminWorkshop) => {
    onRecord(next);
    draft.rebase(next);
  };
  const changes = useChanges(adopt);
  const { isBusy, notice, errors, say } = changes;
  const poster = usePoster({ record, version: draft.base.version, changes });
  useDiscardGuard(draft.isDirty || (poster.picked !== null && !poster.isSending), {
    // A poster goes its way also when the admin doesn't wait for it.
    isSaving: isBusy && !poster.isSending,
  });

  const openPreview = () => router.push(previewHref(id));
  const save = async (opensPreview: boolean) => {
    const patch = patchBody(draft.form, draft.base);
    if (patch.kind === 'invalid') return say({ text: invalid }, patch.errors);
    const isSaved =
      !hasChanges(patch.body) ||
      (await changes.make(() => getWorkshopsAdminService().update(id, patch.body), {
        ask: published && SAVING_PUBLISHED,
      }));
    if (!isSaved) return;
    draft.drop();
    say({ text: texts.saved, polite: true });
    if (opensPreview) openPreview();
  };
  const unpublish = () =>
    changes.make(() => getWorkshopsAdminService().unpublish(id), {
      ask: UNPUBLISHING,
      done: texts.unpublished,
    });
  const reload = () =>
    changes.make(() => getWorkshopsAdminService().editor(id), {
      isReload: true,
      done: draft.isDirty ? texts.reloadedKept : texts.reloaded,
    });

  const isSaving = isBusy && !poster.isSending;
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
