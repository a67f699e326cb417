/*
 * Shows the whole phone verification on one screen and picks its parts by the current phase. The
 * state and the service come from useVerify; the buttons call the service, and the state it sets
 * next redraws the screen. The install link is the exception, as it only opens an address.
 */
import type { ReactNode } from 'react';
import { otherApps } from '@/device/otherApps';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { CodeEntry } from './CodeEntry';
import { useVerify } from './useVerify';
import type { VerifyPhase, VerifyState } from './VerifyService';

const TELEGRAM_INSTALL_URL = 'https://telegram.org/dl';

/** The verification is over without a proven number. */
const FAILED_PHASES: readonly VerifyPhase[] = [
  'expired',
  'rejected',
  'no-telegram',
  'unavailable',
  'rate-limited',
  'blocked',
  'error',
];

export function VerifyScreen({ header }: { header: ReactNode }) {
  const styles = useThemedStyles(makeFormStyles);
  const { state, service } = useVerify();
  const { phase } = state;
  const texts = pl.accounts;

  // 'verified' counts as success although the ticket may still be missing; ticketProblem then adds
  // its own message and retry button.
  const isVerified = phase === 'verified' || phase === 'consumed';
  // Decides both the error style of the message and the retry button. That button only resets to
  // 'idle', so the member starts again with the button shown there.
  const hasFailed = FAILED_PHASES.includes(phase);
  const hasBegun = phase !== 'idle';
  return (
    <FormScreen>
      {header}
      {!isVerified && <Text style={hasBegun ? styles.small : styles.text}>{texts.intro}</Text>}
      <LiveMessage kind={hasFailed ? 'error' : 'info'} text={statusText(state)} />
      {state.ticketProblem && (
        <>
          <LiveMessage text={texts.ticketProblem} />
          <Button primary label={texts.ticketRetry} onPress={() => service.retryTicket()} />
        </>
      )}
      {(phase === 'code' || phase === 'confirming') && (
        <CodeEntry state={state} service={service} />
      )}

      {phase === 'idle' && (
        <Button primary label={texts.openTelegram} onPress={() => service.start()} />
      )}
      {phase === 'waiting' && state.canReopen && (
        <Button label={texts.openTelegramAgain} onPress={() => service.reopen()} />
      )}
      {phase === 'no-telegram' && (
        <Button
          role="link"
          label={texts.installTelegram}
          onPress={() => otherApps.open(TELEGRAM_INSTALL_URL).catch(() => undefined)}
        />
      )}
      {phase === 'consumed' && (
        <Button label={texts.confirmAgain} onPress={() => service.reset()} />
      )}
      {(hasFailed || phase === 'waiting' || phase === 'code') && (
        <Button label={texts.retry} onPress={() => service.reset()} />
      )}
    </FormScreen>
  );
}

/**
 * The default case uses the phase itself as the key, so 'waiting' shows texts.waiting. A new phase
 * needs a text of the same name or a case here.
 */
function statusText({ phase, maskedPhone }: VerifyState): string | null {
  const texts = pl.accounts;
  switch (phase) {
    case 'idle':
    // CodeEntry brings its own title and hint for this phase.
    case 'code':
      return null;
    case 'verified':
    case 'consumed':
      // The number can be null, for example when a verification resumed after a restart is
      // answered without one.
      return maskedPhone ? texts.verified(maskedPhone) : texts.verifiedDone;
    case 'no-telegram':
      return texts.noTelegram;
    case 'rate-limited':
      return texts.rateLimited;
    case 'blocked':
      // These two texts come from pl.account, the others from pl.accounts.
      return `${pl.account.blocked.body} ${pl.account.blocked.contact}`;
    default:
      return texts[phase];
  }
}
