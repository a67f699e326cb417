/*
 * Delegates to the event editor's route; neither address parameter is passed as a prop.
 */
import { EventEditorRoute } from '@/meetingEvents/editor/EventEditorRoute';

export default function Route() {
  return <EventEditorRoute />;
}
