import { useState } from 'react';
import { showAlert } from '@/frame/kit/alerts';
import { useAction } from '@/frame/kit/useAction';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import { isPinRefused } from '../accountFailure';
import type { TicketSummary } from '../accountTicket';
import { flowMessage } from '../flowMessage';
import type { SignInAnswer } from '../SignIn';

export type Step =
  | 'choose'
  | 'consents'
  | 'new-pin'
  | 'code'
  | 'login'
  | 'forgot'
  | 'fresh-warning'
  | 'recover'
  /** An operation got no answer: signing in tells whether it was done. */
  | 'lost'
  | 'blocked'
  | 'blocked-notices';

type Failure = Exclude<SignInAnswer, { kind: 'ok' }>;

interface AttemptOptions {
  /** Without an answer the account may have changed all the same. */
  mayBeLost?: boolean;
  /** Answers true for a failure that it has dealt with. */
  handle?: (failure: Failure) => boolean | Promise<boolean>;
}

export type TicketFlowState = ReturnType<typeof useTicketFlow>;

/** What the member has done and typed on the way from a proven number into an account. */
export function useTicketFlow(service: AccountService, ticket: TicketSummary) {
  const { isBusy, message, say, run } = useAction();
  const [step, setStep] = useState(() => firstStep(ticket));
  /** One for signing in and for a new account, so that it needn't be typed again after a lost answer. */
  const [pin, setPin] = useState('');
  const [typedCode, setTypedCode] = useState('');

  const hasAccount = ticket.kind === 'login';

  const go = (next: Step, text: string | null = null) => {
    say(text);
    setStep(next);
  };

  const attempt = (
    operation: () => Promise<SignInAnswer>,
    { mayBeLost = false, handle }: AttemptOptions = {},
  ) =>
    run(async () => {
      const answer = await operation();
      if (answer.kind === 'ok' || (await handle?.(answer))) return;
      if (isPinRefused(answer) || answer.kind === 'not-done') setPin('');
      const text = flowMessage(answer);
      if (answer.kind === 'blocked') go('blocked');
      else if (answer.kind === 'not-done') go(hasAccount ? 'login' : 'choose', text);
      else if (answer.kind === 'network' && mayBeLost) go('lost', text);
      // The ticket is gone, and these steps with it.
      else if (answer.kind === 'stale' || answer.kind === 'wrong-kind') showAlert(text);
      else say(text);
    });

  return {
    step,
    go,
    isBusy,
    message,
    run,
    attempt,
    pin,
    setPin,
    typedCode,
    setTypedCode,
    hasAccount,

    login: () => attempt(() => service.login(pin)),

    recover: (newPin: string) => {
      setPin(newPin);
      attempt(() => service.recover(typedCode, newPin), {
        mayBeLost: true,
        handle: async ({ kind }) => {
          if (kind !== 'ticket-exhausted') return false;
          await service.dropTicket();
          showAlert(pl.account.recover.exhausted);
          return true;
        },
      });
    },

    /** Back to proving a number. */
    startOver: () => run(() => service.dropTicket()),

    leaveBlocked: () => {
      service.clearAppealDrafts();
      run(() => service.dropTicket());
    },
  };
}

function firstStep({ kind, attempted }: TicketSummary): Step {
  if (attempted) return 'lost';
  return kind === 'register' ? 'choose' : kind;
}
