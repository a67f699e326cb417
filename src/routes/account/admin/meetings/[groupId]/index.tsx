/*
 * Hands `GroupRoute` the group editor as a component, not as a finished element.
 */
import { GroupEditorScreen } from '@/admin/meetings/editor/GroupEditorScreen';
import { GroupRoute } from '@/admin/meetings/GroupRoute';

export default function Route() {
  return <GroupRoute screen={GroupEditorScreen} />;
}
