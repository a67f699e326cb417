/*
 * Keeps an admin's unsaved edits apart from the stored record. While `working` is null the form
 * simply follows the record passed in; the first edit fixes the base that later edits are compared
 * with.
 */
import { useState } from 'react';
import type { AdminWorkshop } from '../records/adminWorkshop';
import { type Conflicts, rebaseForm } from './rebaseForm';
import { formOf, isSameForm, type WorkshopForm } from './workshopForm';

interface Working {
  form: WorkshopForm;
  /** The workshop as it was when the admin began. */
  base: AdminWorkshop;
  conflicts: Conflicts;
}

/** The admin's own changes to a stored workshop. */
export function useDraft(record: AdminWorkshop) {
  const [working, setWorking] = useState<Working | null>(null);
  const pristine: Working = { form: formOf(record), base: record, conflicts: {} };
  const shown = working ?? pristine;

  const change = (changes: Partial<WorkshopForm>) =>
    setWorking((before) => {
      const { form, ...others } = before ?? pristine;
      return { ...others, form: { ...form, ...changes } };
    });
  const rebase = (next: AdminWorkshop) =>
    setWorking((before) => {
      if (!before) return null;
      const rebased = rebaseForm(before.form, before.base, next);
      // Once the rebased form equals the newer record nothing is left to send, so the draft ends.
      return isSameForm(rebased.form, formOf(next)) ? null : { ...rebased, base: next };
    });
  const drop = () => setWorking(null);
  // Typing a value back to the original makes this false, while `isTouched` stays true until the
  // draft ends.
  const isDirty = !isSameForm(shown.form, formOf(shown.base));
  return { ...shown, isDirty, isTouched: working !== null, change, rebase, drop };
}
