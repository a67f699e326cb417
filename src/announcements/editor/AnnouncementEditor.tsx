/*
 * Edits one announcement, new or existing. useAnnouncementDraft owns the form, the record and the
 * saving state; the field components only show the form and pass changes back to it. Saving leaves
 * the screen on success and otherwise stays, with the errors beside their fields and a notice
 * below. A withdrawn record gets a read-only view instead of the form.
 */
import { useRouter } from 'expo-router';
import { OtherErrors } from '@/admin/kit/Alarm';
import { NoticeView } from '@/admin/kit/NoticeView';
import { Body, Heading } from '@/admin/kit/PanelTexts';
import { useSaveGuard } from '@/admin/kit/useSaveGuard';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { MANAGED_HREF } from '../addresses';
import type { ManagedAnnouncement, TargetOptions } from '../records/managed';
import type { Scope } from '../records/vocabulary';
import { managedTargetText } from '../targetText';
import { AnnouncementFields } from './AnnouncementFields';
import type { GroupTarget } from './announcementForm';
import { TargetFields } from './TargetFields';
import { useAnnouncementDraft } from './useAnnouncementDraft';
import { WithdrawnAnnouncement } from './WithdrawnAnnouncement';

const { editor: texts, target } = pl.announcements;

/**
 * Error keys that have a place of their own in TargetFields or AnnouncementFields, named as in the
 * request and not as in the form (starts_at, not startsOn). OtherErrors gets them as known, so a
 * field that starts or stops showing its own errors needs a change here too.
 */
const FIELDS = [
  'scope',
  'fellowship',
  'region',
  'group_id',
  'category',
  'title',
  'body',
  'visibility',
  'starts_at',
  'expires_at',
];

interface AnnouncementEditorProps {
  /** Null for a new one. */
  record?: ManagedAnnouncement | null;
  /** The only group that a new one can be for. */
  group?: GroupTarget | null;
  /** Where else a new one may stand. */
  choice?: { options: TargetOptions; scopes: readonly Scope[] } | null;
}

export function AnnouncementEditor({
  record = null,
  group = null,
  choice = null,
}: AnnouncementEditorProps) {
  const router = useRouter();
  const draft = useAnnouncementDraft(record, group);
  const { form, change, isDirty, saving, isTargetFixed } = draft;
  const { isBusy, notice, errors } = saving;
  // The guard knows whether the form is dirty and how the saving stands. Navigation after a save
  // goes through the function it returns and not straight to the router.
  const leave = useSaveGuard(isDirty, saving);

  const save = async () => {
    if (!(await draft.save())) return;
    // Opened straight from a link, the screen has no history to go back to, so the list takes its
    // place.
    leave(() => (router.canGoBack() ? router.back() : router.replace(MANAGED_HREF)));
  };

  // Looks at the draft's record and not at the prop, so a withdrawal that reaches the draft later
  // also closes the form. It has to come after the hooks, which must run on every render.
  if (draft.record?.status === 'withdrawn') return <WithdrawnAnnouncement record={draft.record} />;

  // An existing record names its own target and a new one for a group takes the group's name.
  // Without either this is null, the line is left out and the author picks the target through
  // choice.
  const fixedTarget = record ? managedTargetText(record) : group && target.group(group.name);
  return (
    <>
      <Heading>{record ? texts.titleEdit : texts.titleNew}</Heading>
      {fixedTarget && <Body>{texts.targetFixed(fixedTarget)}</Body>}
      {choice && (
        <TargetFields
          {...choice}
          form={form}
          onChange={change}
          errors={errors}
          disabled={isBusy || isTargetFixed}
        />
      )}
      <AnnouncementFields form={form} onChange={change} errors={errors} disabled={isBusy} />
      <OtherErrors errors={errors} known={FIELDS} />
      <Button
        primary
        label={isBusy ? pl.meetingPanel.common.saving : record ? texts.saveEdit : texts.save}
        busy={isBusy}
        onPress={save}
      />
      <NoticeView notice={notice} onReload={draft.reload} />
    </>
  );
}
