/*
 * Adds to the availability card what a tapped reminder had scheduled. The details are passed on if
 * scheduling is available and the stored definition has the reminder's id; otherwise the card
 * still appears, with `scheduled` null.
 */
import { AvailabilityCard } from '../card/AvailabilityCard';
import { usePresenceSchedule, useScheduleAvailable } from '../schedule/usePresenceSchedule';
import type { PresenceSnapshot } from '../service/PresenceState';
import type { ScheduleParam } from './requests';

interface ScheduledAvailabilityCardProps {
  snapshot: PresenceSnapshot;
  param: ScheduleParam;
  onNews: () => void;
}

/** The card for whoever has tapped the reminder; another member's reminder asks nothing of them. */
export function ScheduledAvailabilityCard({
  snapshot,
  param,
  onNews,
}: ScheduledAvailabilityCardProps) {
  const isAvailable = useScheduleAvailable();
  const { def } = usePresenceSchedule();
  // The id serves the comparison alone; the rest of the parameter is merged with the scheduled
  // presence, whose fields win where names coincide.
  const { reminderId, ...tap } = param;
  const presence = isAvailable && def?.id === reminderId ? def.presence : undefined;
  return (
    <AvailabilityCard
      onNews={onNews}
      snapshot={snapshot}
      scheduled={presence ? { ...tap, ...presence } : null}
    />
  );
}
