/*
 * Keeps the typed form beside the record the server is known to have, and saves the one into the
 * other. Without a record, save creates one; with a record, it sends only the difference. Both
 * ways get a test for recognising a record that already says what was sent, so that a repeated
 * attempt need not do the work twice. When a result carries a newer record, reload offers to
 * replace the form with it.
 */
import { useState } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { confirmReload } from '@/admin/kit/confirmReload';
import { useCreateOnce } from '@/admin/kit/useCreateOnce';
import { newerRecord, useUpdateOnce } from '@/admin/kit/useUpdateOnce';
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
  /**
   * Merges into the form of the current render, so fields that change together belong in one call.
   */
  change: (changes: Partial<AnnouncementForm>) => void;
  /**
   * Set by any change, even one that is typed back, and cleared only when a newer record is taken
   * over.
   */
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
  // `given` and `group` count on the first render only; later values don't touch what has been
  // typed.
  const [record, setRecord] = useState(given);
  const [form, setForm] = useState(() => (given ? formOf(given) : newForm(clock.now(), group)));
  const [isDirty, setDirty] = useState(false);
  const [newer, setNewer] = useState<ManagedAnnouncement | null>(null);
  const saving = useWrite(writeText);
  const createOnce = useCreateOnce({
    create: (body: CreateBody) => getAnnouncementsService().create(body),
    list: () => getAnnouncementsService().mine(),
    isMadeBy,
  });
  const updateOnce = useUpdateOnce({
    update: async (typed: AnnouncementForm, base: ManagedAnnouncement) => {
      // The difference is worked out at sending, against the base handed in, because the limits on
      // dates move with the clock.
      const prepared = patchBody(typed, base, clock.now());
      // Nothing is sent for an invalid form; its errors travel in the same shape as a refused
      // write.
      if (prepared.kind === 'invalid') return { ...prepared, detail: '' };
      return getAnnouncementsService().update(base.id, prepared.body);
    },
    parse: parseManaged,
    isMadeBy: saysAll,
  });
  const update = (base: ManagedAnnouncement) => updateOnce(form, base);

  const create = async (): Promise<WriteResult<ManagedAnnouncement>> => {
    const prepared = createBody(form, clock.now());
    if (prepared.kind === 'invalid') return { ...prepared, detail: '' };
    return createOnce(prepared.body, async (made) => {
      // Remembered before anything else is sent: should the update below fail, the next save
      // changes this record instead of creating a second one.
      setRecord(made);
      // The form may say something else than the record that was made, and then the rest follows
      // as an update.
      return saysAll(made, form) ? { kind: 'ok', data: made } : update(made);
    });
  };

  const save = async () => {
    const result = await saving.send(() => (record ? update(record) : create()));
    // Set anew by each result, so the offer to reload belongs to the latest answer.
    if (result) setNewer(newerRecord(result, parseManaged));
    return result?.kind === 'ok';
  };

  const adopt = async (current: ManagedAnnouncement) => {
    // Only typed changes can be lost, so an untouched form is replaced without a question.
    if (isDirty && !(await confirmReload())) return;
    setRecord(current);
    setForm(formOf(current));
    setDirty(false);
    saving.settle();
  };

  return {
    record,
    form,
    change: (changes) => {
      setForm({ ...form, ...changes });
      setDirty(true);
    },
    isDirty,
    isTargetFixed: record !== null || saving.isUnanswered,
    saving,
    save,
    reload: newer ? () => adopt(newer) : undefined,
  };
}

/**
 * Works out what would still have to be sent and asks whether the record says that already. Days
 * are compared in Warsaw, so an end pulled back to 09:00 still counts as the same day. An invalid
 * form is never taken as saved.
 */
function saysAll(record: ManagedAnnouncement, form: AnnouncementForm): boolean {
  const left = patchBody(form, record, clock.now());
  return left.kind === 'ready' && hasTaken(record, left.body);
}
