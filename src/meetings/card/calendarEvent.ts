import type { CalendarEvent } from '@/frame/kit/offerForCalendar';
import { pl } from '@/text/pl';
import { fullAddress } from '../entries/places';
import type { MeetingEntry } from '../records';

/** Calendars are synchronised and shared, so the title doesn't tell what kind of meeting it is. */
export function calendarEvent({ slot, location, startMs, endMs }: MeetingEntry): CalendarEvent {
  const address = slot.form !== 'online' && location ? fullAddress(location) : '';
  return {
    title: pl.meetings.card.calendarTitle,
    beginTime: startMs,
    endTime: endMs,
    ...(address && { eventLocation: address }),
  };
}
