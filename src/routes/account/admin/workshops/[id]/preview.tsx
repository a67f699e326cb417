/*
 * Hands `WorkshopRoute` the preview in the same way as the editor at this `id`.
 */
import { WorkshopPreviewScreen } from '@/workshops/admin/preview/WorkshopPreviewScreen';
import { WorkshopRoute } from '@/workshops/admin/WorkshopsAdminRoute';

export default function Route() {
  return <WorkshopRoute screen={WorkshopPreviewScreen} />;
}
