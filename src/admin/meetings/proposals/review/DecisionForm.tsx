/*
 * Lets a reviewer accept or reject a pending proposal. Both ways go through one useDecision, so
 * they share the busy state, the doubt after an unclear answer and the notice. Error messages end
 * up in two places: those for an acceptance in the alarm at the end, those for a rejection at the
 * reason field. A success is handed to the parent, which decides what is shown next.
 */
import { useState } from 'react';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';
import { Alarm } from '../../../kit/Alarm';
import { Field } from '../../../kit/Field';
import { NoticeView } from '../../../kit/NoticeView';
import type { AcceptResult, MeetingProposal } from '../../records/proposals';
import { useDecision } from '../useDecision';
import { errorLines } from './errorLines';

const { common, review: texts } = pl.meetingPanel;
/**
 * Counted after trimming: "  too short  " comes to nine characters and is refused before any
 * request.
 */
const REASON_MIN = 10;

interface DecisionFormProps {
  proposal: MeetingProposal;
  onAccepted: (result: AcceptResult) => void;
  onRejected: (proposal: MeetingProposal) => void;
  onRefresh: () => void;
}

/** Lists the proposed group, or tells its proposer why not. */
export function DecisionForm({ proposal, onAccepted, onRejected, onRefresh }: DecisionFormProps) {
  const { isBusy, isInDoubt, notice, say, send } = useDecision(proposal, onRefresh);
  const [isRejecting, setRejecting] = useState(false);
  const [reason, setReason] = useState('');
  const [reasonErrors, setReasonErrors] = useState<string[]>([]);
  const [slotErrors, setSlotErrors] = useState<string[]>([]);

  const accept = async () => {
    if (!(await confirmAction(texts.acceptTitle, texts.acceptBody, texts.acceptYes))) return;
    // Cleared only after consent, so that cancelling the question leaves the earlier messages in
    // view.
    setSlotErrors([]);
    const result = await send(() => getMeetingPanelService().acceptProposal(proposal.id));
    // There may be no result at all, hence the optional access; neither branch runs then.
    if (result?.kind === 'ok') onAccepted(result.data);
    if (result && 'errors' in result) setSlotErrors(errorLines(result.errors));
  };

  const reject = async () => {
    const note = reason.trim();
    if (note.length < REASON_MIN) return setReasonErrors([texts.rejectShort]);
    setReasonErrors([]);
    setSlotErrors([]);
    const result = await send(() => getMeetingPanelService().rejectProposal(proposal.id, note));
    if (result?.kind === 'invalid') setReasonErrors(result.errors.note ?? []);
    // Unless the rejection went through, the field stays open with its text, so the reason can be
    // corrected and sent again.
    if (result?.kind !== 'ok') return;
    setRejecting(false);
    onRejected(result.data);
    // Can still be seen once the buttons are gone, because NoticeView stands outside the condition
    // on pending.
    say({ text: texts.rejected, polite: true });
  };

  // Leaves reason alone, so the typed text is back when the field is opened again.
  const close = () => {
    setRejecting(false);
    setReasonErrors([]);
  };

  return (
    <>
      {proposal.status === 'pending' && proposal.can_review && (
        <>
          <Button
            primary
            label={texts.accept}
            busy={isBusy}
            disabled={isInDoubt}
            onPress={accept}
          />
          {isRejecting ? (
            <>
              <Field
                label={texts.rejectNote}
                multiline
                max={500}
                value={reason}
                onChange={setReason}
                errors={reasonErrors}
                editable={!isBusy}
              />
              <Button
                label={texts.rejectConfirm}
                busy={isBusy}
                disabled={isInDoubt}
                onPress={reject}
              />
              <Button label={common.cancel} disabled={isBusy} onPress={close} />
            </>
          ) : (
            <Button label={texts.reject} disabled={isBusy} onPress={() => setRejecting(true)} />
          )}
        </>
      )}
      <NoticeView notice={notice} />
      <Alarm text={slotErrors.join('\n')} />
    </>
  );
}
