/*
 * Mounts the day counter's settings, kept beside the tool they belong to.
 */
import { DayCounterSettingsScreen } from '@/tools/daycounter/DayCounterSettingsScreen';

export default function Route() {
  return <DayCounterSettingsScreen />;
}
