/*
 * Mounts the moderation feature's `ReportScreen`, not the meetings one of that name.
 */
import { ReportScreen } from '@/moderation/report/ReportScreen';

export default function Route() {
  return <ReportScreen />;
}
