/*
 * Mounts the meetings feature's `ReportScreen`, not the moderation one of that name.
 */
import { ReportScreen } from '@/meetings/report/ReportScreen';

export default function Route() {
  return <ReportScreen />;
}
