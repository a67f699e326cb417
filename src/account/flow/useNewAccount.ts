/*
 * Keeps the choices made on the way to a new account and moves the ticket flow from one step to
 * the next. Accepted consents lead to the PIN, a chosen PIN to a pending recovery code, and
 * confirming that code sends the creation through the flow's attempt. The step, the PIN and the
 * message live in the ticket flow passed in, so signing in and creating an account share them.
 */
import { useState } from 'react';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import type { ConsentVersion } from '../api/authApi';
import { useConsentTicks } from '../consents/useConsentTicks';
import type { PendingCode } from '../pendingCodes';
import type { Step, TicketFlowState } from './useTicketFlow';

export type NewAccountState = ReturnType<typeof useNewAccount>;

/** The steps that lead to a new account: consents, a PIN, the recovery code. */
export function useNewAccount(service: AccountService, flow: TicketFlowState) {
  const { go, run, attempt, pin, setPin } = flow;
  const [purpose, setPurpose] = useState<'register' | 'start-fresh'>('register');
  const ticks = useConsentTicks();
  const [consents, setConsents] = useState<ConsentVersion[]>([]);
  /** The consents changed after everything else was done, so accepting them is all that is left. */
  const [areConsentsOutdated, setConsentsOutdated] = useState(false);
  const [code, setCode] = useState<PendingCode | null>(null);
  const [wasCodeTaken, setCodeTaken] = useState(false);

  const create = (accepted: ConsentVersion[]) =>
    attempt(
      () =>
        purpose === 'register'
          ? service.register(pin, accepted)
          : service.startFresh(pin, accepted),
      {
        mayBeLost: true,
        // Asked before the flow's own treatment of a failure: true ends the attempt here, false
        // lets attempt choose the step or the text.
        handle: async ({ kind }) => {
          if (kind === 'consents-outdated') {
            setConsentsOutdated(true);
            go('consents');
            return true;
          }
          if (kind === 'ref-taken') {
            // The new code replaces the one on show and the step stays the same, so the member has
            // to confirm again before the next creation.
            setCode(await service.preparePendingCode(purpose, true));
            setCodeTaken(true);
            return true;
          }
          return false;
        },
      },
    );

  return {
    ticks,
    code,
    consentsNotice: areConsentsOutdated ? pl.account.consents.outdated : null,
    codeNotice: wasCodeTaken ? pl.account.code.refTaken : null,

    begin: (next: typeof purpose) => {
      setPurpose(next);
      setConsentsOutdated(false);
      go('consents');
    },

    acceptConsents: (accepted: ConsentVersion[]) => {
      setConsents(accepted);
      setConsentsOutdated(false);
      // Still the value from this render, in spite of the setter above. Normally it is false and
      // the PIN comes next; after 'consents-outdated' it is true, and the PIN and code already
      // given are used again.
      if (!areConsentsOutdated) return go('new-pin');
      go('code');
      // Takes the argument, because the consents state set above still holds the former list in
      // this render.
      create(accepted);
    },

    /** The step before the consents. */
    beforeConsents: (): Step => {
      if (areConsentsOutdated) return 'code';
      return purpose === 'start-fresh' ? 'fresh-warning' : 'choose';
    },

    choosePin: (newPin: string) => {
      setPin(newPin);
      run(async () => {
        // The code is set before the step changes, so the code step opens with one to show.
        setCode(await service.preparePendingCode(purpose));
        setCodeTaken(false);
        go('code');
      });
    },

    confirmCode: () => create(consents),
  };
}
