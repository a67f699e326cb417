/*
 * Mounts the presence schedule, a screen of the availability feature.
 */
import { PresenceScheduleScreen } from '@/availability/schedule/PresenceScheduleScreen';

export default function Route() {
  return <PresenceScheduleScreen />;
}
