/*
 * Shows when the group's data was last confirmed and lets an admin confirm it again. A press runs
 * `editor.confirm` through useWrite, which keeps the button busy and holds the notice. The date
 * comes from `group` alone, so it changes only once the parent passes newer data.
 */
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { displayDateTime } from '../../kit/dateTexts';
import { NoticeView } from '../../kit/NoticeView';
import { Body, Heading } from '../../kit/PanelTexts';
import { useWrite } from '../../kit/useWrite';
import type { PanelGroup } from '../records/editorState';
import type { GroupEditor } from './useGroupEditor';

const { editor: texts } = pl.meetingPanel;

interface ConfirmSectionProps {
  editor: GroupEditor;
  group: PanelGroup;
  isClosed: boolean;
}

/** Whether the published data is still true, and since when somebody has said so. */
export function ConfirmSection({ editor, group, isClosed }: ConfirmSectionProps) {
  const { isBusy, notice, say, send } = useWrite();
  const confirm = async () => {
    const result = await send(editor.confirm);
    // Has to follow `send`, which sets the notice itself when the answer arrives and would wipe
    // out this one. A null result, from a press while another is under way, says nothing.
    if (result?.kind === 'ok') say({ text: texts.confirmed, polite: true });
  };
  const reload = () => {
    say(null);
    editor.load.refresh();
  };
  return (
    <>
      <Heading level={2}>{texts.confirmHeading}</Heading>
      <Body>
        {group.confirmed_at
          ? texts.confirmedAt(displayDateTime(group.confirmed_at))
          : texts.neverConfirmed}
      </Body>
      {group.needs_confirmation && <Body>{texts.needsConfirmation}</Body>}
      {!isClosed && <Button primary label={texts.confirm} busy={isBusy} onPress={confirm} />}
      <NoticeView notice={notice} onReload={reload} />
    </>
  );
}
