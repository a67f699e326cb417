import type { FieldErrors } from '@/api/reply';
import type { SlotFormValue } from '../forms/slotForm';
import type { PanelSlot } from '../records/editorState';
import type { PanelOptions } from '../records/options';

export interface SlotFormProps {
  value: SlotFormValue;
  onChange: (value: SlotFormValue) => void;
  options: PanelOptions;
  errors: FieldErrors;
  /** Null for a slot that isn't stored yet. */
  slot?: PanelSlot | null;
  /** The group isn't listed yet: a slot of it has no status of its own. */
  isProposal?: boolean;
  /** Gives up a rule that has no simple form. */
  onReplaceRule?: () => void;
  /** While a save runs. */
  disabled: boolean;
}
