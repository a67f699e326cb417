/*
 * Takes the place of the steps once a sending has ended without a known answer. It draws the
 * summary without inputs, so the form can't drift away from the body that went out.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { NoticeView } from '../../../kit/NoticeView';
import { Body, Heading } from '../../../kit/PanelTexts';
import { MY_PROPOSALS } from '../../addresses';
import type { ProposalForm } from '../../forms/proposalForm';
import type { PanelOptions } from '../../records/options';
import { ProposalSummary } from './ProposalSummary';
import type { ProposalSending } from './useProposalSending';

const { proposal: texts } = pl.meetingPanel;

/**
 * The form only feeds the summary; what is sent again is the body kept in the outcome.
 */
interface LockedViewProps {
  form: ProposalForm;
  options: PanelOptions;
  sending: ProposalSending;
}

/** The proposal may have arrived: only the very same one can be sent again. */
export function LockedView({ form, options, sending }: LockedViewProps) {
  const router = useRouter();
  const { outcome, write, submit } = sending;
  // This also narrows the type, so that outcome.body exists below. That body already holds its
  // client_ref, so another sending carries the same one.
  if (outcome?.kind !== 'unanswered') return null;
  return (
    <>
      <Heading level={2}>{texts.stepSummary}</Heading>
      <ProposalSummary form={form} options={options} />
      <Body>{texts.uncertainLocked}</Body>
      <Button
        primary
        label={write.isBusy ? texts.sending : texts.resend}
        busy={write.isBusy}
        onPress={() => submit(outcome.body)}
      />
      <NoticeView notice={write.notice} />
      {!write.notice?.isGone && (
        <Button
          label={texts.goMine}
          disabled={write.isBusy}
          onPress={() => router.replace(MY_PROPOSALS)}
        />
      )}
    </>
  );
}
