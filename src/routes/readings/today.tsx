/*
 * Mounts today's reading at a fixed address that needs no source or day.
 */
import { ReadingTodayScreen } from '@/reading/daily/ReadingTodayScreen';

export default function Route() {
  return <ReadingTodayScreen />;
}
