/*
 * Mounts the feedback screen with nothing filled in from here.
 */
import { FeedbackScreen } from '@/shell/feedback/FeedbackScreen';

export default function Route() {
  return <FeedbackScreen />;
}
