/*
 * Mounts the people tab, whose screen comes from the availability feature.
 */
import { PeopleScreen } from '@/availability/tab/PeopleScreen';

export default function Route() {
  return <PeopleScreen />;
}
