/*
 * Mounts the moderation queue, unlike `account/reports`, which shows the member's own reports.
 */
import { QueueScreen } from '@/moderation/queue/QueueScreen';

export default function Route() {
  return <QueueScreen />;
}
