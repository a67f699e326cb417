/*
 * Lists the group's slots with their recurrence, time, form and status, and leads to the screen
 * where one is edited or added. It changes nothing itself and shows whatever the loaded state
 * holds; a closed group keeps the list but loses the buttons.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { Body, Card, CardTitle, Heading } from '../../kit/PanelTexts';
import { slotHref } from '../addresses';
import type { GroupEditorState } from '../records/editorState';

const { editor: texts, slotStatuses } = pl.meetingPanel;
const { forms } = pl.meetings;

export function SlotsSection({ data, isClosed }: { data: GroupEditorState; isClosed: boolean }) {
  const router = useRouter();
  const { group, slots } = data;
  return (
    <>
      <Heading level={2}>{texts.slotsHeading}</Heading>
      {slots.map(({ id, recurrence_text, start_time, form, status }) => {
        // Cuts the time to hours and minutes: "18:30:00" becomes "18:30". The text and the
        // accessibility label of the button share it.
        const time = start_time.slice(0, 5);
        return (
          <Card key={id}>
            <CardTitle>{texts.slotLine(recurrence_text, time)}</CardTitle>
            <Body small>{[forms[form], texts.slotStatus(slotStatuses[status])].join(', ')}</Body>
            {!isClosed && (
              <Button
                label={texts.editSlot}
                accessibilityLabel={texts.editSlotA11y(recurrence_text, time)}
                onPress={() => router.push(slotHref(group.id, id))}
              />
            )}
          </Card>
        );
      })}
      {!isClosed && (
        <Button label={texts.addSlot} onPress={() => router.push(slotHref(group.id, 'new'))} />
      )}
    </>
  );
}
