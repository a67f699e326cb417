import { Section } from '@/frame/kit/Section';
import { useMinute } from '@/frame/time/useMinute';
import { useFavorites } from '@/meetings/favorites/useFavorites';
import { useMeetingsData } from '@/meetings/view/MeetingsProvider';
import { pl } from '@/text/pl';
import { eventsForToday } from '../selection';
import { useEventsAvailable } from '../useEventsAvailable';
import { usePublicEvents } from '../usePublicEvents';
import { EventRow } from './EventRow';

export function TodayEventsSlot() {
  return useEventsAvailable() ? <TodayEvents /> : null;
}

/** Anybody may glance at this screen, so it shows only what is meant for everybody. */
function TodayEvents() {
  const now = useMinute();
  const events = usePublicEvents();
  const { favorites } = useFavorites();
  // It knows by which clock each meeting goes.
  const { index } = useMeetingsData().state;
  const mySlots = new Set(favorites.map(({ slotId }) => slotId));
  const shown = eventsForToday(events, mySlots, now);
  if (!index || shown.length === 0) return null;
  return (
    <Section title={pl.meetingEvents.today.title}>
      {shown.map((event) => (
        <EventRow key={event.id} event={event} index={index} />
      ))}
    </Section>
  );
}
