/*
 * Delegates to the announcement editor's route; `id` isn't passed as a prop.
 */
import { AnnouncementEditorRoute } from '@/announcements/editor/AnnouncementEditorRoute';

export default function Route() {
  return <AnnouncementEditorRoute />;
}
