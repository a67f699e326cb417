/*
 * Answers the address `/`, where unknown addresses and the sitemap also land.
 */
import { TodayScreen } from '@/shell/today/TodayScreen';

export default function Route() {
  return <TodayScreen />;
}
