import type { Action } from '@/frame/kit/useAction';
import type { AccountService } from '../AccountService';

/** What takes the place of the account's home until the member is done with it. */
export type Undertaking = 'newCode' | 'signOutEverywhere' | 'export' | 'delete';

/** What each of the account screen's longer undertakings gets. */
export interface StepProps {
  service: AccountService;
  /** Its message stays when the member goes back to the account's home. */
  action: Action;
  onBack: () => void;
}
