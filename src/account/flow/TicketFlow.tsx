/*
 * Runs the steps that lead from a ticket to an account and draws the current one. `useTicketFlow`
 * holds the step and what is shared by all, `useNewAccount` builds on it for creating an account,
 * and `step` picks the component for `flow.step`. Steps move on by calling these two; the way back
 * is worked out in one place, `stepBefore`, for the buttons and for `useStepBack` alike. While
 * private data is being cleared, a hint replaces the step.
 */
import { type ReactNode, useRef } from 'react';
import type { ScrollView } from 'react-native';
import { Text } from '@/device/text';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useStepBack } from '@/frame/kit/useStepBack';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import type { TicketSummary } from '../accountTicket';
import { BlockedNoticesView } from '../notices/BlockedNoticesView';
import type { ProfileService } from '../profile/ProfileService';
import { BlockedStep } from './BlockedStep';
import { ChooseStep } from './ChooseStep';
import { CodeStep } from './CodeStep';
import { ConsentsStep } from './ConsentsStep';
import { ForgotStep } from './ForgotStep';
import { FreshWarningStep } from './FreshWarningStep';
import { LoginStep } from './LoginStep';
import { LostStep } from './LostStep';
import { NewPinStep } from './NewPinStep';
import { RecoverStep } from './RecoverStep';
import { type NewAccountState, useNewAccount } from './useNewAccount';
import { type Step, type TicketFlowState, useTicketFlow } from './useTicketFlow';

interface TicketFlowProps {
  service: AccountService;
  profile: ProfileService;
  ticket: TicketSummary;
  /** The phone's private data is being cleared, and no account can be entered meanwhile. */
  clearing: boolean;
  header: ReactNode;
}

/** Leads a member with a proven number into an account, one step at a time. */
export function TicketFlow({ service, profile, ticket, clearing, header }: TicketFlowProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Both states are held above the keyed screen below. Kept inside a step, they would be lost with
  // each change of step.
  const flow = useTicketFlow(service, ticket);
  const newAccount = useNewAccount(service, flow);
  const page = useRef<ScrollView>(null);

  const before = stepBefore(flow, newAccount);
  const onBack = () => {
    // Nothing moves back while an action is running, so that it doesn't finish on a step other
    // than the one it was started from.
    if (before && !flow.isBusy) flow.go(before);
  };
  // A handler is given only if there is a step to return to and no clearing is going on. It stays
  // in place while the flow is busy, and then does nothing.
  useStepBack(before && !clearing ? onBack : null);
  const steps = { flow, onBack };

  const step = () => {
    switch (flow.step) {
      case 'choose':
        return <ChooseStep {...steps} newAccount={newAccount} />;
      case 'consents':
        return <ConsentsStep {...steps} newAccount={newAccount} profile={profile} />;
      case 'new-pin':
        return <NewPinStep {...steps} newAccount={newAccount} />;
      case 'code':
        return <CodeStep {...steps} newAccount={newAccount} />;
      case 'login':
        return <LoginStep {...steps} />;
      case 'forgot':
        return <ForgotStep {...steps} />;
      case 'fresh-warning':
        return <FreshWarningStep {...steps} newAccount={newAccount} />;
      case 'recover':
        return <RecoverStep {...steps} />;
      case 'lost':
        return <LostStep {...steps} />;
      case 'blocked':
        // The kind of the ticket decides, not the step: 'blocked' can also be reached with a
        // ticket of another kind, and then the notices aren't offered.
        return <BlockedStep {...steps} hasNotices={ticket.kind === 'blocked'} />;
      case 'blocked-notices':
        // The page is looked up when the view asks to scroll, not when it is drawn, so the call
        // reaches the screen mounted at that moment.
        return (
          <BlockedNoticesView
            service={service}
            onBack={onBack}
            onStartOver={flow.startOver}
            onExit={flow.leaveBlocked}
            scrollToTop={() => page.current?.scrollTo({ y: 0, animated: false })}
          />
        );
    }
  };
  // A changed key mounts the screen anew, with everything in it: local state of a step or of the
  // header doesn't survive a change of step.
  return (
    <FormScreen
      // Each step starts at its top.
      key={flow.step}
      ref={page}
    >
      {header}
      {clearing ? <Text style={styles.text}>{pl.account.clearingHint}</Text> : step()}
    </FormScreen>
  );
}

/** Null where the way back leads out of the flow. */
function stepBefore({ step, hasAccount }: TicketFlowState, { beforeConsents }: NewAccountState) {
  // Built on each call, so `beforeConsents` runs whatever the step is. The step before the
  // consents isn't fixed here, since a new account can be begun from 'choose' or from
  // 'fresh-warning'. For 'recover', a member with an account goes back to 'forgot' and from there
  // to 'login'; one without goes to 'choose'.
  const steps: Partial<Record<Step, Step>> = {
    consents: beforeConsents(),
    'new-pin': 'consents',
    code: 'new-pin',
    forgot: 'login',
    'fresh-warning': 'forgot',
    recover: hasAccount ? 'forgot' : 'choose',
    'blocked-notices': 'blocked',
  };
  // Steps missing from the table, such as 'login' or 'blocked', give null.
  return steps[step] ?? null;
}
