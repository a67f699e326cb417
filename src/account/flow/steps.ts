import type { NewAccountState } from './useNewAccount';
import type { TicketFlowState } from './useTicketFlow';

export interface StepProps {
  flow: TicketFlowState;
  /** To the step before; the phone's back button leads there too. */
  onBack: () => void;
}

export interface NewAccountStepProps extends StepProps {
  newAccount: NewAccountState;
}
