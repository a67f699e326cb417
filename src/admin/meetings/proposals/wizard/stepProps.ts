/*
 * What each step of the wizard receives; onChange takes the whole form, so a step must copy the
 * parts it leaves alone.
 */
import type { ProposalForm } from '../../forms/proposalForm';
import type { PanelOptions } from '../../records/options';
import type { ProposalSending } from './useProposalSending';

export interface StepProps {
  form: ProposalForm;
  onChange: (form: ProposalForm) => void;
  options: PanelOptions;
  sending: ProposalSending;
}
