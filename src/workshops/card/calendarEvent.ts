import type { CalendarEvent } from '@/frame/kit/offerForCalendar';
import { pl } from '@/text/pl';
import { fullPlace } from '../labels';
import type { Workshop } from '../publicSet/workshop';
import { addDays, utcMidnight, workshopWindow } from '../workshopTime';

/** Calendars are synchronised and shared, so the title doesn't tell what the event is. */
export function calendarEvent(workshop: Workshop): CalendarEvent {
  const place = workshop.online ? '' : fullPlace(workshop);
  return {
    title: pl.workshops.card.calendarTitle,
    ...timesOf(workshop),
    ...(place && { eventLocation: place }),
  };
}

function timesOf(workshop: Workshop) {
  if (workshop.start_time !== null) {
    const { startMs, endMs } = workshopWindow(workshop);
    return { beginTime: startMs, endTime: endMs };
  }
  // Calendars count whole days in UTC, wherever the phone is.
  return {
    allDay: true,
    beginTime: utcMidnight(workshop.starts_on),
    endTime: utcMidnight(addDays(workshop.ends_on, 1)),
  };
}
