import { useState } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { goneAfter } from '@/admin/kit/failureTexts';
import { useWrite, type Write } from '@/admin/kit/useWrite';
import { clock } from '@/device/clock';
import { confirmAction } from '@/frame/kit/confirmAction';
import { getAnnouncementsService } from '@/services';
import { pl } from '@/text/pl';
import { outcomeText } from '../outcomeText';
import { type ManagedAnnouncement, parseManaged } from '../records/managed';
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

const { common } = pl.meetingPanel;

interface Sent {
  form: AnnouncementForm;
  body: CreateBody;
}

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
  reload: () => Promise<void>;
}

/** What the author writes, from the first letter until the server has it for sure. */
export function useAnnouncementDraft(
  given: ManagedAnnouncement | null,
  group: GroupTarget | null,
): AnnouncementDraft {
  const [record, setRecord] = useState(given);
  const [form, setForm] = useState(() => (given ? formOf(given) : newForm(clock.now(), group)));
  const [isDirty, setDirty] = useState(false);
  /** A creation without an answer. */
  const [sent, setSent] = useState<Sent | null>(null);
  const [newer, setNewer] = useState<ManagedAnnouncement | null>(null);
  const saving = useWrite();

  const update = async (base: ManagedAnnouncement): Promise<WriteResult<unknown>> => {
    const prepared = patchBody(form, base, clock.now());
    if (prepared.kind === 'invalid') return { ...prepared, detail: '' };
    const result = await getAnnouncementsService().update(base.id, prepared.body);
    const current = currentAfter(result);
    setNewer(current);
    return current && hasTaken(current, prepared.body) ? { kind: 'ok', data: current } : result;
  };

  const create = async (): Promise<WriteResult<unknown>> => {
    if (sent) {
      const own = await getAnnouncementsService().mine();
      if (own.kind === 'failed') return own;
      const made = own.data.find((one) => isMadeBy(one, sent.body));
      if (made) {
        setRecord(made);
        return form === sent.form ? { kind: 'ok', data: made } : update(made);
      }
    }
    const prepared = createBody(form, clock.now());
    if (prepared.kind === 'invalid') return { ...prepared, detail: '' };
    const result = await getAnnouncementsService().create(prepared.body);
    setSent(result.kind === 'uncertain' ? { form, body: prepared.body } : null);
    return result;
  };

  const save = async () => {
    const result = await saving.send(() => (record ? update(record) : create()));
    if (!result || result.kind === 'ok') return result !== null;
    const errors = 'errors' in result ? result.errors : {};
    const text = outcomeText(result) ?? common.error;
    const offersReload = currentAfter(result) !== null;
    saving.say({ text, offersReload, isGone: goneAfter(result) }, errors);
    return false;
  };

  const reload = async () => {
    if (!newer) return;
    const { conflictTitle, conflictNoChanges, conflictYes } = common;
    if (isDirty && !(await confirmAction(conflictTitle, conflictNoChanges, conflictYes))) return;
    setRecord(newer);
    setForm(formOf(newer));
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
    isTargetFixed: sent !== null,
    saving,
    save,
    reload,
  };
}

/** The record as somebody else has left it, when the answer tells. */
const currentAfter = (result: WriteResult<unknown>): ManagedAnnouncement | null =>
  result.kind === 'conflict' && result.code === 'version_conflict'
    ? parseManaged(result.state)
    : null;
