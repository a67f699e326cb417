import type { FieldErrors } from '@/api/reply';
import type { Conflicts } from './rebaseForm';
import type { WorkshopForm } from './workshopForm';

/** The form and all that is said about its fields. */
export interface FormView {
  form: WorkshopForm;
  onChange: (changes: Partial<WorkshopForm>) => void;
  errors: FieldErrors;
  conflicts?: Conflicts;
  isBusy: boolean;
}
