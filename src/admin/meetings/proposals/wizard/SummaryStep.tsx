/*
 * Shows the summary, tells what sending will lead to, and sends the form. There are no inputs
 * here, so OtherErrors is given no known fields.
 */
import { mainAdminCovers } from '@/account/standing';
import { useAccount } from '@/account/useAccount';
import { Button } from '@/frame/kit/Button';
import { pl } from '@/text/pl';
import { OtherErrors } from '../../../kit/Alarm';
import { Body } from '../../../kit/PanelTexts';
import { ProposalSummary } from './ProposalSummary';
import type { StepProps } from './stepProps';

const { proposal: texts } = pl.meetingPanel;

export function SummaryStep({ form, options, sending: { write, send } }: StepProps) {
  const { standing } = useAccount().state;
  // Here this only picks the text. The hook makes the same test again on sending, and the server's
  // answer settles whether the group is listed.
  const isListedAtOnce = mainAdminCovers(standing, form.group.fellowship, form.group.region);
  return (
    <>
      <ProposalSummary form={form} options={options} />
      <Body>{isListedAtOnce ? texts.infoMainAdmin : texts.info}</Body>
      <OtherErrors errors={write.errors} known={[]} />
      <Button
        primary
        label={write.isBusy ? texts.sending : texts.send}
        busy={write.isBusy}
        onPress={() => send(form)}
      />
    </>
  );
}
