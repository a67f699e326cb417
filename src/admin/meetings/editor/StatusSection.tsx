/*
 * Shows the group's status with the details that go with it: the end of a suspension, the group it
 * moved to and a note, each left out when the record has none. The status is changed on its own
 * screen; for a closed group a text stands in place of the button that leads there.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { displayDate } from '../../kit/dateTexts';
import { Body, Heading } from '../../kit/PanelTexts';
import { statusHref } from '../addresses';
import type { PanelGroup } from '../records/editorState';

const { editor: texts, statuses } = pl.meetingPanel;

export function StatusSection({ group, isClosed }: { group: PanelGroup; isClosed: boolean }) {
  const router = useRouter();
  return (
    <>
      <Heading level={2}>{texts.statusHeading}</Heading>
      <Body>{texts.statusValue(statuses[group.status])}</Body>
      {group.suspended_until && (
        <Body>{texts.suspendedUntil(displayDate(group.suspended_until))}</Body>
      )}
      {group.moved_to && <Body>{texts.movedTo(group.moved_to.name)}</Body>}
      {group.status_note !== '' && <Body>{texts.statusNote(group.status_note)}</Body>}
      {isClosed ? (
        <Body>{texts.closedInfo}</Body>
      ) : (
        <Button label={texts.changeStatus} onPress={() => router.push(statusHref(group.id))} />
      )}
    </>
  );
}
