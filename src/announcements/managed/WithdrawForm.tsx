/*
 * Asks for the reason of a withdrawal and hands it to the row, which checks its length and sends
 * it.
 */
import { useState } from 'react';
import { Field } from '@/admin/kit/Field';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { REASON_MAX } from '../records/vocabulary';

const texts = pl.announcements.admin;

interface WithdrawFormProps {
  isBusy: boolean;
  /**
   * Gets the reason without spaces at its ends.
   */
  onWithdraw: (reason: string) => void;
  onCancel: () => void;
}

export function WithdrawForm({ isBusy, onWithdraw, onCancel }: WithdrawFormProps) {
  // Lives only as long as the form is shown: it outlasts a failed attempt, but cancelling and
  // opening again starts empty.
  const [reason, setReason] = useState('');
  return (
    <>
      <Field
        multiline
        label={texts.withdrawReason}
        max={REASON_MAX}
        value={reason}
        onChange={setReason}
        editable={!isBusy}
      />
      <Button
        primary
        label={texts.withdrawConfirm}
        busy={isBusy}
        onPress={() => onWithdraw(reason.trim())}
      />
      <Button label={pl.common.cancel} disabled={isBusy} onPress={onCancel} />
    </>
  );
}
