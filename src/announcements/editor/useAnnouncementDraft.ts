import { useState } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { confirmReload } from '@/admin/kit/confirmReload';
import { useCreateOnce } from '@/admin/kit/useCreateOnce';
import { useWrite, type Write } from '@/admin/kit/useWrite';
import { clock } from '@/device/clock';
import { getAnnouncementsService } from '@/services';
import { type ManagedAnnouncement, parseManaged } from '../records/managed';
import { writeText } from '../writeText';
import {
  type AnnouncementForm,
  createBody,
  formOf,
  type GroupTarget,
  newForm,
  patchBody,
} from './announcementForm';
import { hasTaken, isMadeBy } from './lostAnswers';
import type { CreateBody } from './requestBodies';

interface AnnouncementDraft {
  /** As the server has it; null until then. */
  record: ManagedAnnouncement | null;
  form: AnnouncementForm;
  change: (changes: Partial<AnnouncementForm>) => void;
  isDirty: boolean;
  /** It may have been published already, so where it stands can't change any more. */
  isTargetFixed: boolean;
  saving: Write;
  /** Answers whether the announcement now stands as written. */
  save: () => Promise<boolean>;
  /** Takes over what somebody else has made of it. */
  reload: (() => void) | undefined;
}

/** What the author writes, from the first letter until the server has it for sure. */
export function useAnnouncementDraft(
  given: ManagedAnnouncement | null,
  group: GroupTarget | null,
): AnnouncementDraft {
  const [record, setRecord] = useState(given);
  const [form, setForm] = useState(() => (given ? formOf(given) : newForm(clock.now(), group)));
  const [isDirty, setDirty] = useState(false);
  const [isSent, setSent] = useState(false);
  const [newer, setNewer] = useState<ManagedAnnouncement | null>(null);
  const saving = useWrite(writeText);
  const createOnce = useCreateOnce({
    create: (body: CreateBody) => getAnnouncementsService().create(body),
    list: () => getAnnouncementsService().mine(),
    isMadeBy,
  });

  const update = async (base: ManagedAnnouncement): Promise<WriteResult<ManagedAnnouncement>> => {
    const prepared = patchBody(form, base, clock.now());
    if (prepared.kind === 'invalid') return { ...prepared, detail: '' };
    const result = await getAnnouncementsService().update(base.id, prepared.body);
    const current = currentAfter(result);
    setNewer(current);
    return current && hasTaken(current, prepared.body) ? { kind: 'ok', data: current } : result;
  };

  const create = async (): Promise<WriteResult<ManagedAnnouncement>> => {
    const prepared = createBody(form, clock.now());
    if (prepared.kind === 'invalid') return { ...prepared, detail: '' };
    const result = await createOnce(prepared.body, (made) => {
      setRecord(made);
      return update(made);
    });
    if (result.kind === 'uncertain') setSent(true);
    return result;
  };

  const save = async () => {
    const result = await saving.send(() => (record ? update(record) : create()));
    return result?.kind === 'ok';
  };

  const adopt = async (current: ManagedAnnouncement) => {
    if (isDirty && !(await confirmReload())) return;
    setRecord(current);
    setForm(formOf(current));
    setDirty(false);
    saving.say(null);
  };

  return {
    record,
    form,
    change: (changes) => {
      setForm({ ...form, ...changes });
      setDirty(true);
    },
    isDirty,
    isTargetFixed: isSent,
    saving,
    save,
    reload: newer ? () => adopt(newer) : undefined,
  };
}

/** The record as somebody else has left it, when the answer tells. */
const currentAfter = (result: WriteResult<unknown>): ManagedAnnouncement | null =>
  result.kind === 'conflict' && result.code === 'version_conflict'
    ? parseManaged(result.state)
    : null;
