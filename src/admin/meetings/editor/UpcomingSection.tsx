/*
 * Merges the coming dates of all the group's slots into one list in order of time and draws a row
 * for each. A row gets its slot besides the date, since the merged list no longer tells which slot
 * a date belongs to.
 */
import { ListCard } from '@/frame/kit/ListCard';
import { pl } from '@/text/pl';
import { Body, Heading } from '../../kit/PanelTexts';
import type { GroupEditorState } from '../records/editorState';
import { OccurrenceRow } from './OccurrenceRow';
import type { GroupEditor } from './useGroupEditor';

const { editor: texts } = pl.meetingPanel;

interface UpcomingSectionProps {
  editor: GroupEditor;
  data: GroupEditorState;
}

/** The coming dates of all slots, each of which can be called off. */
export function UpcomingSection({ editor, data: { group, slots } }: UpcomingSectionProps) {
  // Sorting works on the new array from flatMap, so the slots keep their own order. Comparing
  // parsed times keeps offsets right: 18:00+01:00 comes before 17:30Z.
  const dates = slots
    .flatMap((slot) => slot.upcoming.map((occurrence) => ({ slot, occurrence })))
    .sort((a, b) => Date.parse(a.occurrence.starts_at) - Date.parse(b.occurrence.starts_at));
  return (
    <>
      <Heading level={2}>{texts.upcomingHeading}</Heading>
      {dates.length === 0 && <Body>{texts.upcomingNone}</Body>}
      {dates.length > 0 && (
        <ListCard>
          {dates.map(({ slot, occurrence }) => (
            <OccurrenceRow
              key={occurrence.occurrence_id}
              editor={editor}
              groupId={group.id}
              slot={slot}
              occurrence={occurrence}
            />
          ))}
        </ListCard>
      )}
    </>
  );
}
