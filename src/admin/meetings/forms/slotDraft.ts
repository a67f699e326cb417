import type { PanelSlot } from '../records/editorState';
import { NEW_SLOT, type SlotFormValue, slotDirty, slotFormOf } from './slotForm';

/** What the member has typed, over the slot as it was when they began. */
export interface SlotDraft {
  form: SlotFormValue;
  /** Null for a new slot. */
  base: PanelSlot | null;
  /** The member gives up a rule that has no simple form. */
  replacesRule: boolean;
}

/** The form as it was first shown. */
export const firstForm = (base: PanelSlot | null) => (base ? slotFormOf(base) : NEW_SLOT);

export const draftOf = (base: PanelSlot | null): SlotDraft => ({
  form: firstForm(base),
  base,
  replacesRule: false,
});

export const isDirty = ({ form, base, replacesRule }: SlotDraft) =>
  replacesRule || slotDirty(form, firstForm(base));
