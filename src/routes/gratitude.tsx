/*
 * Mounts the gratitude tool as a screen outside the tabs folder.
 */
import { GratitudeScreen } from '@/tools/gratitude/GratitudeScreen';

export default function Route() {
  return <GratitudeScreen />;
}
