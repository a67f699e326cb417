import { AvailabilityCard } from '../card/AvailabilityCard';
import { usePresenceSchedule, useScheduleAvailable } from '../schedule/usePresenceSchedule';
import type { PresenceSnapshot } from '../service/PresenceState';
import type { ScheduleParam } from './requests';

interface ScheduledAvailabilityCardProps {
  snapshot: PresenceSnapshot;
  param: ScheduleParam;
}

/** The card for whoever has tapped the reminder; another member's reminder asks nothing of them. */
export function ScheduledAvailabilityCard({ snapshot, param }: ScheduledAvailabilityCardProps) {
  const isAvailable = useScheduleAvailable();
  const { def } = usePresenceSchedule();
  const { reminderId, ...tap } = param;
  const presence = isAvailable && def?.id === reminderId ? def.presence : undefined;
  return (
    <AvailabilityCard snapshot={snapshot} scheduled={presence ? { ...tap, ...presence } : null} />
  );
}
