/*
 * Shows one announcement as a card with the actions its record permits. Withdrawing, restoring and
 * deleting all run through act, which sends the request, shows the outcome and reports the new
 * record to the list. The row never alters its record itself; it shows the change once the list
 * passes the new one down. They share one useWrite, so busy state and notice belong to the row as
 * a whole.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';
import type { WriteResult } from '@/account/session/callResults';
import { NoticeView } from '@/admin/kit/NoticeView';
import { ButtonRow, Card, CardTitle, Lines } from '@/admin/kit/PanelTexts';
import { useWrite } from '@/admin/kit/useWrite';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { getAccountService, getAnnouncementsService } from '@/services';
import { pl } from '@/text/pl';
import { editorHref } from '../addresses';
import { handOff } from '../editor/handOff';
import { shortDate } from '../reader/shortDate';
import type { ManagedAnnouncement } from '../records/managed';
import { REASON_MIN } from '../records/vocabulary';
import { managedTargetText } from '../targetText';
import { writeText } from '../writeText';
import { WithdrawForm } from './WithdrawForm';

/**
 * `common` is what readers' texts and these rows share, all but the admin part.
 */
const { admin: texts, ...common } = pl.announcements;

interface ManagedRowProps {
  record: ManagedAnnouncement;
  /**
   * Null means that the announcement is gone and its row should go too.
   */
  onChange: (id: string, change: ManagedAnnouncement | null) => void;
}

/** An announcement with all that the viewer may do about it. */
export function ManagedRow({ record, onChange }: ManagedRowProps) {
  const { id, title } = record;
  const { isBusy, notice, say, send } = useWrite();
  const [isWithdrawing, setWithdrawing] = useState(false);

  // Runs one action to its end. A failure leaves the form for withdrawing open, so the typed
  // reason can be sent again. On success the form closes before the list hears of the new record.
  const act = async (
    action: () => Promise<WriteResult<ManagedAnnouncement | undefined>>,
    success: string | null,
  ) => {
    const result = await send(action);
    // No result means there is no outcome to show, so the row stays as it is.
    if (!result) return;
    if (result.kind !== 'ok') return say({ text: writeText(result) ?? '' });
    setWithdrawing(false);
    if (success) say({ text: success, polite: true });
    // An answer without a record, as a deletion may give, becomes null and takes the row out of
    // the list.
    onChange(id, result.data ?? null);
  };

  const withdraw = (reason: string) => {
    // The reason arrives trimmed from WithdrawForm, so spaces don't help to reach the minimum.
    // Nothing is sent when it is too short.
    if (reason.length < REASON_MIN) return say({ text: texts.withdrawTooShort });
    return act(() => getAnnouncementsService().withdraw(id, reason), texts.withdrawn);
  };
  const restore = () => act(() => getAnnouncementsService().restore(id), texts.restored);
  const remove = async () => {
    // Asked before act, so a refusal neither sends anything nor makes the row busy.
    if (!(await confirmAction(texts.deleteTitle, texts.deleteBody, texts.deleteYes))) return;
    // The row goes, and any word with it.
    await act(() => getAnnouncementsService().remove(id), null);
  };

  // The permission alone is not enough: the button also needs the status to be published.
  const canWithdraw = record.can_withdraw && record.status === 'published';
  return (
    <Card>
      <View>
        <Lines lines={placeOf(record)} />
        <CardTitle>{title}</CardTitle>
        <Lines lines={stateOf(record)} />
      </View>
      <ButtonRow>
        <OpenButton record={record} />
        {canWithdraw && !isWithdrawing && (
          <Button
            label={texts.withdraw}
            accessibilityLabel={texts.withdrawA11y(title)}
            onPress={() => setWithdrawing(true)}
          />
        )}
        {record.can_restore && (
          <Button
            label={texts.restore}
            accessibilityLabel={texts.restoreA11y(title)}
            busy={isBusy}
            onPress={restore}
          />
        )}
        {record.can_delete && (
          <Button
            label={texts.delete}
            accessibilityLabel={texts.deleteA11y(title)}
            busy={isBusy}
            onPress={remove}
          />
        )}
      </ButtonRow>
      {isWithdrawing && (
        <WithdrawForm
          isBusy={isBusy}
          onWithdraw={withdraw}
          onCancel={() => {
            setWithdrawing(false);
            // Clears a notice such as the one about a short reason, which makes no sense once the
            // form is closed.
            say(null);
          }}
        />
      )}
      <NoticeView notice={notice} />
    </Card>
  );
}

/**
 * A withdrawn announcement can be opened even without the right to edit, and its button then says
 * view. Any other without that right gets no button.
 */
function OpenButton({ record }: { record: ManagedAnnouncement }) {
  const router = useRouter();
  const isWithdrawn = record.status === 'withdrawn';
  if (!record.can_edit && !isWithdrawn) return null;
  return (
    <Button
      label={isWithdrawn ? texts.view : texts.edit}
      accessibilityLabel={texts.editA11y(record.title)}
      onPress={() => {
        // Has to come before the navigation, because the editor takes its record from there. The
        // account goes along so that another member who signs in doesn't get it.
        handOff(record, getAccountService().currentAccountId());
        router.push(editorHref(record.id));
      }}
    />
  );
}

/** Above the title, as readers see it. */
const placeOf = (record: ManagedAnnouncement) => [
  ...(record.pinned ? [common.pinned] : []),
  `${common.categories[record.category]} - ${managedTargetText(record)}`,
];

/**
 * The lines below the title. Conditions that don't hold leave false in the array, and the filter
 * takes those out; a withdrawal without a reason adds no line.
 */
function stateOf(record: ManagedAnnouncement): string[] {
  const { state, status, visibility, withdrawn_reason } = record;
  const isExplained = status === 'withdrawn' && withdrawn_reason !== '';
  return [
    texts.line(common.states[state], pl.meetingEvents.visibility[visibility]),
    common.validUntil(shortDate(record.expires_at)),
    record.author_is_me && texts.yours,
    isExplained && texts.withdrawnReason(withdrawn_reason),
  ].filter((line) => line !== false);
}
