import type { NewAccountState } from './useNewAccount';
import type { TicketFlowState } from './useTicketFlow';

export interface StepProps {
  flow: TicketFlowState;
}

export interface NewAccountStepProps extends StepProps {
  newAccount: NewAccountState;
}
