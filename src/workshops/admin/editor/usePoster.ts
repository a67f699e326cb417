/*
 * Lets an admin pick a poster, hold it unsent, then upload it, and also delete the stored one.
 * Picking only fills `picked`; nothing reaches the server before `send`. Sending and deleting both
 * go through `changes.make`, so they share its question, notices and handling of results with the
 * other changes to the workshop. A sent picture is dropped only after success, so a refused one
 * can be tried again.
 */
import { useState } from 'react';
import type { WriteResult } from '@/account/session/callResults';
import { useUpdateOnce } from '@/admin/kit/useUpdateOnce';
import { confirmAction } from '@/frame/kit/confirmAction';
import { useAction } from '@/frame/kit/useAction';
import { type PickedImage, type PickFailure, pickImage } from '@/people/images/pickImage';
import { getWorkshopsAdminService } from '@/services';
import { pl } from '@/text/pl';
import { type AdminWorkshop, parseEditor } from '../records/adminWorkshop';
import type { PosterRejection } from '../WorkshopsAdminService';
import type { Changes } from './useChanges';
import { formOf, isMadeBy } from './workshopForm';

const { editor: texts } = pl.workshopsAdmin;
const { posterErrors } = texts;

/**
 * The full `Record` type means that a new kind of failure won't compile until it has a text.
 */
const pickFailures: Record<PickFailure, string> = {
  'too-large': posterErrors.tooLarge,
  'too-small': posterErrors.tooSmall,
  unavailable: posterErrors.pickUnavailable,
  unreadable: posterErrors.pickFailed,
};
const rejections: Record<PosterRejection['code'], string> = {
  'too-large': posterErrors.tooLargeUpload,
  unsupported: posterErrors.unsupported,
  'storage-full': posterErrors.storageFull,
  busy: posterErrors.busy,
};
const SENDING_PUBLISHED = {
  title: texts.posterPublishedConfirmTitle,
  body: texts.posterPublishedConfirmBody,
  yes: texts.posterSend,
};
const DELETING = {
  title: texts.posterDeleteTitle,
  body: texts.posterDeleteBody,
  yes: texts.posterDelete,
};

/**
 * Gives a poster's refusal the shape of a write conflict, so that it can pass through `make` like
 * any other result. The reason travels in `detail`, with no field errors and no state.
 */
const refusal = (detail: string): WriteResult<never> => ({
  kind: 'conflict',
  code: 'poster_refused',
  detail,
  errors: {},
  state: null,
});

export interface PosterChanges {
  /** Chosen on the phone, and not sent yet. */
  picked: PickedImage | null;
  isPicking: boolean;
  isSending: boolean;
  choose: () => void;
  cancel: () => void;
  /** Asks, when one is chosen: on the way to publishing it would be lost unseen. */
  mayLeaveBehind: () => Promise<boolean>;
  send: (picked: PickedImage) => Promise<void>;
  remove: () => Promise<boolean>;
}

interface PosterParts {
  record: AdminWorkshop;
  /** What the admin's own changes begin from. */
  base: AdminWorkshop;
  changes: Changes;
}

export function usePoster({ record, base, changes }: PosterParts): PosterChanges {
  const [picked, setPicked] = useState<PickedImage | null>(null);
  const [isSending, setSending] = useState(false);
  const picking = useAction();

  const choose = () =>
    picking.run(async () => {
      changes.say(null);
      // An outcome that is neither `ok` nor `failed` changes nothing. A failed pick is explained,
      // but an image chosen earlier stays.
      const result = await pickImage('poster');
      if (result.kind === 'ok') setPicked(result);
      if (result.kind === 'failed') changes.say({ text: pickFailures[result.reason] });
    });

  const upload = async (poster: PickedImage, { id, version }: AdminWorkshop) => {
    // Covers the upload alone, not the question that may come before it.
    setSending(true);
    const result = await getWorkshopsAdminService().uploadPoster(id, version, poster);
    setSending(false);
    if (result.kind === 'rejected') return refusal(rejections[result.code]);
    // A picture has no fields that could be marked.
    return result.kind === 'invalid' && result.detail ? refusal(result.detail) : result;
  };
  const updateOnce = useUpdateOnce({
    update: upload,
    parse: parseEditor,
    // Nothing but the poster has changed; which one it is can't be told.
    isMadeBy: (now) => isMadeBy(now, formOf(base)) && now.published === base.published,
    secretsOf: () => ['poster'],
  });
  const send = async (poster: PickedImage) => {
    // False for an unpublished workshop, and `make` then goes ahead without a question.
    const ask = record.published && SENDING_PUBLISHED;
    // The version that goes along is that of `base`, where the admin's own edits begin, and not
    // that of `record`.
    if (await changes.make(() => updateOnce(poster, base), { ask, done: texts.posterSaved }))
      setPicked(null);
  };
  // Asks for drafts too, unlike `send`, and goes by the id alone, without a version. An image that
  // is picked but not sent stays picked.
  const remove = () =>
    changes.make(() => getWorkshopsAdminService().deletePoster(record.id), {
      ask: DELETING,
      done: texts.posterDeleted,
    });
  const cancel = () => setPicked(null);
  const mayLeaveBehind = async () => {
    const { posterDiscardTitle, posterDiscardBody, posterDiscardYes } = texts;
    // While an earlier write has no answer, the question speaks of that doubt instead of a picture
    // merely being discarded.
    const body = changes.isUnanswered ? pl.common.uncertain : posterDiscardBody;
    // Without a picked image the answer is true at once. Agreeing doesn't clear `picked`; that is
    // left to `cancel` or a successful `send`.
    return picked === null || confirmAction(posterDiscardTitle, body, posterDiscardYes);
  };
  return {
    picked,
    isPicking: picking.isBusy,
    isSending,
    choose,
    cancel,
    mayLeaveBehind,
    send,
    remove,
  };
}
