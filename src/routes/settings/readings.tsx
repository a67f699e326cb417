/*
 * Mounts the settings of the daily readings, from the reading feature.
 */
import { ReadingsSettingsScreen } from '@/reading/daily/ReadingsSettingsScreen';

export default function Route() {
  return <ReadingsSettingsScreen />;
}
