import type { AdminWorkshop } from '../records/adminWorkshop';
import { formOf, type WorkshopForm } from './workshopForm';

/** What another admin has made of fields that this one has changed too. */
export type Conflicts = Partial<Record<keyof WorkshopForm, string | boolean>>;

/** Puts the admin's own changes, made from `base`, onto what the workshop has become since. */
export function rebaseForm(
  mine: WorkshopForm,
  base: AdminWorkshop,
  theirs: AdminWorkshop,
): { form: WorkshopForm; conflicts: Conflicts } {
  const before = formOf(base);
  const now = formOf(theirs);
  const fields = Object.keys(mine) as (keyof WorkshopForm)[];
  const changed = fields.filter((field) => mine[field] !== before[field]);
  const contested = changed.filter(
    (field) => now[field] !== before[field] && now[field] !== mine[field],
  );
  const form = { ...now, ...pick(mine, changed) };
  return {
    form: { ...form, clearContact: form.clearContact && theirs.contact_set },
    conflicts: pick(now, contested),
  };
}

const pick = (form: WorkshopForm, fields: (keyof WorkshopForm)[]): Partial<WorkshopForm> =>
  Object.fromEntries(fields.map((field) => [field, form[field]]));
