/*
 * One upcoming date of a slot, with the controls to call it off or restore it. Calling off opens a
 * card for a note first, while restoring is sent at once; both go through the row's single
 * useWrite and then `editor.change`, so only one of them runs at a time. Which control appears is
 * decided by `cancellable` and `restorable` in the record, not by the status. When the parent
 * passes a new occurrence object, the row drops a notice that asked for a reload.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/frame/kit/Button';
import { TextButton } from '@/frame/kit/TextButton';
import { spacing } from '@/frame/kit/theme';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { occurrenceLabel } from '../../kit/dateTexts';
import { Field } from '../../kit/Field';
import { NoticeView } from '../../kit/NoticeView';
import { Body } from '../../kit/PanelTexts';
import { useWrite } from '../../kit/useWrite';
import type { PanelSlot, UpcomingOccurrence } from '../records/editorState';
import type { GroupEditor } from './useGroupEditor';

const { common, editor: texts } = pl.meetingPanel;

interface OccurrenceRowProps {
  editor: GroupEditor;
  groupId: number;
  slot: PanelSlot;
  occurrence: UpcomingOccurrence;
}

export function OccurrenceRow({ editor, groupId, slot, occurrence }: OccurrenceRowProps) {
  const { isBusy, notice, errors, say, send } = useWrite();
  /** Null while the card for calling the date off is closed. */
  const [note, setNote] = useState<string | null>(null);
  // Told in the slot's time zone, not the device's. The accessibility labels repeat it, since the
  // buttons of all rows otherwise read alike.
  const label = occurrenceLabel(occurrence.starts_at, slot.timezone);
  const isCancelled = occurrence.status === 'cancelled';

  // Drops the note along with any message about it, so that the card opens empty and without old
  // errors next time.
  const close = () => {
    setNote(null);
    say(null);
  };

  // Compares by reference during render, so newly loaded data counts as new even with equal
  // contents. `shown` must be updated in the same step, or the condition would hold again on the
  // next render and never end. Doing it here and not in an effect keeps the outdated notice from
  // being painted beside the new data.
  const [shown, setShown] = useState(occurrence);
  if (shown !== occurrence) {
    setShown(occurrence);
    // Newer data answers what an unanswered change has left open.
    if (notice?.offersReload) close();
  }

  // The card is open only while `note` is not null, and an empty string means open with nothing
  // typed. A note of blanks is trimmed and sent as an empty one.
  const cancel = async () => {
    const result = await send(() =>
      editor.change(() =>
        getMeetingPanelService().cancelOccurrence(
          groupId,
          slot.id,
          occurrence.occurrence_id,
          (note ?? '').trim(),
        ),
      ),
    );
    // Only success closes the card. After a refusal the text stays, with the errors shown at its
    // field.
    if (result?.kind === 'ok') setNote(null);
  };
  // Names the date by `original_date` and not by the occurrence's id. It needs no follow-up: the
  // notice comes from `send`.
  const restore = () =>
    send(() =>
      editor.change(() =>
        getMeetingPanelService().restoreOccurrence(groupId, slot.id, occurrence.original_date),
      ),
    );

  return (
    <View style={layout.row}>
      <View style={layout.line}>
        <View style={layout.label}>
          <Body>{isCancelled ? `${label} - ${texts.cancelled}` : label}</Body>
        </View>
        {occurrence.cancellable && note === null && (
          <TextButton
            label={texts.cancel}
            accessibilityLabel={texts.cancelA11y(label)}
            onPress={() => setNote('')}
          />
        )}
        {occurrence.restorable && (
          <TextButton
            label={texts.restore}
            accessibilityLabel={texts.restoreA11y(label)}
            disabled={isBusy}
            onPress={restore}
          />
        )}
      </View>
      {occurrence.cancellable && note !== null && (
        <>
          <Field
            label={texts.cancelNote}
            hint={texts.cancelHint}
            multiline
            max={300}
            value={note}
            onChange={setNote}
            errors={errors.note}
            editable={!isBusy}
          />
          <Button
            primary
            label={texts.cancelConfirm}
            accessibilityLabel={texts.cancelA11y(label)}
            busy={isBusy}
            onPress={cancel}
          />
          <Button label={common.cancel} disabled={isBusy} onPress={close} />
        </>
      )}
      <NoticeView notice={notice} onReload={editor.load.refresh} />
    </View>
  );
}

const layout = StyleSheet.create({
  row: { gap: spacing.md, paddingVertical: spacing.xs },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: spacing.md },
  label: { flexGrow: 1, flexShrink: 1, flexBasis: '55%' },
});
