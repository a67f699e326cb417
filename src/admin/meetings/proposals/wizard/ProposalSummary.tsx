/*
 * Turns the form into lines of text: the group, the region if there is one, then one line for each
 * slot.
 */
import { pl } from '@/text/pl';
import { Body } from '../../../kit/PanelTexts';
import type { ProposalForm } from '../../forms/proposalForm';
import { slotSummary } from '../../forms/slotForm';
import type { PanelOptions } from '../../records/options';

const { proposal: texts } = pl.meetingPanel;

interface ProposalSummaryProps {
  form: ProposalForm;
  options: PanelOptions;
}

export function ProposalSummary({ form: { group, slots }, options }: ProposalSummaryProps) {
  // A code that isn't among the options is shown as it is; a null region stays null and gets no
  // line below.
  const region = options.regions.find(({ code }) => code === group.region)?.name ?? group.region;
  const lines = [
    texts.summaryGroup(group.name, group.fellowship),
    ...(region ? [texts.summaryRegion(region)] : []),
    ...slots.map((slot, index) => texts.summarySlot(index + 1, slotSummary(slot))),
  ];
  return lines.map((line) => <Body key={line}>{line}</Body>);
}
