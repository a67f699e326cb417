/*
 * Mounts a daily reading, addressed by source and day, with neither passed as a prop.
 */
import { ReadingScreen } from '@/reading/daily/ReadingScreen';

export default function Route() {
  return <ReadingScreen />;
}
