import { pl } from '@/text/pl';
import { showAlert } from './alerts';
import { launchIntentOrExplain } from './openOrExplain';

const CALENDAR_INSERT_ACTION = 'android.intent.action.INSERT';
const CALENDAR_EVENTS_URI = 'content://com.android.calendar/events';

/** Under the names by which calendar apps read it. */
export interface CalendarEvent {
  title: string;
  /** Epoch milliseconds. */
  beginTime: number;
  endTime: number;
  allDay?: boolean;
  eventLocation?: string;
}

/** Says first what a calendar does with it, then opens the phone's own form for a new event. */
export function offerForCalendar(event: CalendarEvent, info: string) {
  const { calendarInfoTitle, calendarCancel, calendarContinue, calendarFailed } = pl.meetings.card;
  const parameters = { data: CALENDAR_EVENTS_URI, extra: { ...event } };
  showAlert(calendarInfoTitle, info, [
    { text: calendarCancel, style: 'cancel' },
    {
      text: calendarContinue,
      onPress: () => launchIntentOrExplain(CALENDAR_INSERT_ACTION, parameters, calendarFailed),
    },
  ]);
}
