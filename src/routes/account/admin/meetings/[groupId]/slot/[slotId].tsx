/*
 * Delegates to the slot editor's route, passing on neither `groupId` nor `slotId`.
 */
import { SlotEditorRoute } from '@/admin/meetings/slot/SlotEditorRoute';

export default function Route() {
  return <SlotEditorRoute />;
}
