/*
 * Mounts the member's own reports; the moderators' queue is at `admin/reports`.
 */
import { MyReportsScreen } from '@/moderation/report/MyReportsScreen';

export default function Route() {
  return <MyReportsScreen />;
}
