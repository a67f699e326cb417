/*
 * Picks the wording for an event by its kind, from its trimmed name and title.
 */
import { pl } from '@/text/pl';
import type { MeetingEvent } from './records/meetingEvent';

const { text: texts } = pl.meetingEvents;

/** An event in a few words. */
export function eventText(
  event: Pick<MeetingEvent, 'kind' | 'years' | 'first_name' | 'title'>,
): string {
  const name = event.first_name.trim();
  const title = event.title.trim();
  switch (event.kind) {
    case 'group_anniversary':
      // Missing years are passed on as 0.
      return texts.groupAnniversary(event.years ?? 0);
    case 'member_anniversary':
      return texts.memberAnniversary(name, event.years ?? 0);
    case 'other':
      return title;
  }
  // Kinds not returned above, such as 'speaker', may lack a name, a title or both.
  if (name && title) return texts.speakerBoth(name, title);
  if (name) return texts.speakerName(name);
  return title ? texts.speakerTitle(title) : texts.speaker;
}
