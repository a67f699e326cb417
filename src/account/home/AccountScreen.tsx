/*
 * Loads the account on opening and shows one of three things: the loading view, an open
 * undertaking or the home. One action is shared by them all, so its busy state and message outlive
 * the change from one to another. The home and its sections get what they need through the page
 * context, while an undertaking gets the service, the action and a way back as props.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { type Action, useAction } from '@/frame/kit/useAction';
import { useStepBack } from '@/frame/kit/useStepBack';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import type { AccountState } from '../accountState';
import { AccountHome } from './AccountHome';
import { AccountPageProvider } from './accountPage';
import { DeleteAccount } from './DeleteAccount';
import { ExportData } from './ExportData';
import { LoadingAccount } from './LoadingAccount';
import { NewRecoveryCode } from './NewRecoveryCode';
import { SignOutEverywhere } from './SignOutEverywhere';
import { signOutAfterAsking } from './signOutAfterAsking';
import { askClearPrivate } from './signOutQuestions';
import type { Undertaking } from './steps';

/**
 * The satisfies clause demands an entry for each undertaking yet keeps every component's own type,
 * which Step needs below to be rendered.
 */
const STEPS = {
  newCode: NewRecoveryCode,
  signOutEverywhere: SignOutEverywhere,
  export: ExportData,
  delete: DeleteAccount,
} as const satisfies Record<Undertaking, unknown>;

/** Between two attempts while the server is out of reach. */
const RETRY_MS = 15_000;

interface AccountScreenProps {
  service: AccountService;
  state: AccountState;
}

/** The signed-in member's account, and whatever they do with it. */
export function AccountScreen({ service, state }: AccountScreenProps) {
  const styles = useThemedStyles(makeFormStyles);
  const action = useAction();
  const { say } = action;
  const [undertaking, setUndertaking] = useState<Undertaking | null>(null);
  const [wasChecked, setChecked] = useState(false);
  const page = useRef<ScrollView>(null);
  // Keeps its identity from render to render. AccountHome has it as an effect dependency, and a
  // new function each time would scroll the page up again while a message stands.
  const showTop = useCallback(() => page.current?.scrollTo({ y: 0 }), []);

  // The check counts as made whether it succeeds or fails. A rejection is not reported here;
  // wasChecked lets LoadingAccount and MemberSections offer another try instead.
  useEffect(() => {
    refresh(service, say)
      .catch(() => undefined)
      .finally(() => setChecked(true));
  }, [service, say]);

  const { account, offline } = state;
  // Asks again every 15 seconds while offline. A failed try is ignored because the next one
  // follows, and the timer ends when the connection is back or the screen closes.
  useEffect(() => {
    if (!offline) return;
    const retry = setInterval(() => refresh(service, say).catch(() => undefined), RETRY_MS);
    return () => clearInterval(retry);
  }, [offline, service, say]);

  const checkAgain = () => action.run(() => refresh(service, say));
  const signOut = () =>
    action.run(async () => {
      const clearPrivate = await askClearPrivate();
      // Only null calls the sign-out off. The comparison has to be with null, as a falsy answer is
      // still an answer and is passed on.
      if (clearPrivate !== null) await signOutAfterAsking(service, clearPrivate);
    });

  const undertake = (next: Undertaking) => {
    // The action is shared, so an old message from the home would otherwise follow the member into
    // the step.
    say(null);
    setUndertaking(next);
  };

  // Leaves the message alone, since a step may say something just before it goes back.
  const backHome = () => setUndertaking(null);
  // Without an account the loading view is on show even if an undertaking is set, so there is no
  // step to go back from.
  useStepBack(account && undertaking ? backHome : null);

  const Step = undertaking && STEPS[undertaking];
  return (
    <FormScreen
      // Each undertaking starts at its top.
      key={undertaking}
      ref={page}
    >
      {account && offline && (
        <LiveMessage kind="info" style={styles.small} text={pl.account.offline} />
      )}
      {!account ? (
        <LoadingAccount
          offline={offline}
          hasFailed={wasChecked && !action.isBusy}
          action={action}
          onRetry={checkAgain}
          onSignOut={signOut}
        />
      ) : Step ? (
        <Step service={service} action={action} onBack={backHome} />
      ) : (
        <AccountPageProvider
          value={{
            service,
            state,
            account,
            action,
            wasChecked,
            checkAgain,
            showTop,
            signOut,
            undertake,
          }}
        >
          <AccountHome />
        </AccountPageProvider>
      )}
    </FormScreen>
  );
}

/**
 * Results other than 'applied' pass without a message. A rejection reaches the caller: the effects
 * above drop it, and checkAgain leaves it to action.run.
 */
async function refresh(service: AccountService, say: Action['say']) {
  // A recovery code that waited for an answer may turn out to be in force.
  if ((await service.refreshAccount()) === 'applied') {
    say(success(pl.account.home.codeChanged));
  }
}
