import { type ReactNode, useRef } from 'react';
import type { ScrollView } from 'react-native';
import { Text } from '@/device/text';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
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
import { useNewAccount } from './useNewAccount';
import { useTicketFlow } from './useTicketFlow';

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
  const flow = useTicketFlow(service, ticket);
  const newAccount = useNewAccount(service, flow);
  const page = useRef<ScrollView>(null);

  const step = () => {
    switch (flow.step) {
      case 'choose':
        return <ChooseStep flow={flow} newAccount={newAccount} />;
      case 'consents':
        return <ConsentsStep flow={flow} newAccount={newAccount} profile={profile} />;
      case 'new-pin':
        return <NewPinStep flow={flow} newAccount={newAccount} />;
      case 'code':
        return <CodeStep flow={flow} newAccount={newAccount} />;
      case 'login':
        return <LoginStep flow={flow} />;
      case 'forgot':
        return <ForgotStep flow={flow} />;
      case 'fresh-warning':
        return <FreshWarningStep flow={flow} newAccount={newAccount} />;
      case 'recover':
        return <RecoverStep flow={flow} />;
      case 'lost':
        return <LostStep flow={flow} />;
      case 'blocked':
        return <BlockedStep flow={flow} hasNotices={ticket.kind === 'blocked'} />;
      case 'blocked-notices':
        return (
          <BlockedNoticesView
            service={service}
            onBack={() => flow.go('blocked')}
            onStartOver={flow.startOver}
            onExit={flow.leaveBlocked}
            scrollToTop={() => page.current?.scrollTo({ y: 0, animated: false })}
          />
        );
    }
  };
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
