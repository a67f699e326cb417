/*
 * Hands `WorkshopRoute` the editor as a component; `id` isn't passed from here.
 */
import { WorkshopEditorScreen } from '@/workshops/admin/editor/WorkshopEditorScreen';
import { WorkshopRoute } from '@/workshops/admin/WorkshopsAdminRoute';

export default function Route() {
  return <WorkshopRoute screen={WorkshopEditorScreen} />;
}
