import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { spacing } from '@/frame/kit/theme';
import { getRevealService } from '@/services';
import { pl } from '@/text/pl';
import { type ContactMethod, PhoneContact } from './PhoneContact';
import { RevealError } from './RevealError';
import type { PersonProvider } from './revealApi';
import { useReveal } from './useReveal';

interface RevealPhoneProps {
  provider: PersonProvider;
  /** The person's id; for "meeting_admin" the id of their role, as text. */
  target: string;
  /** Tells screen readers whose number the button shows. */
  name?: string;
  methods?: readonly ContactMethod[];
  /** Asked when the first provider no longer has the person; first, if it has shown the number. */
  otherProvider?: PersonProvider;
}

/** Shows a person's number on demand, with the ways to use it. */
export function RevealPhone(props: RevealPhoneProps) {
  const isAvailable = useModuleAvailable('accounts');
  if (!isAvailable) return null;
  // A number must never move on to the next person.
  return <PhoneOfOne key={`${props.provider}:${props.target}`} {...props} />;
}

const DEFAULT_METHODS = ['call', 'whatsapp'] as const;

function PhoneOfOne({
  provider,
  target,
  name,
  methods = DEFAULT_METHODS,
  otherProvider,
}: RevealPhoneProps) {
  const [dialer] = useState(() => ({}));
  const { state, account, show } = useReveal(async () => {
    const service = getRevealService();
    if (!otherProvider) return service.personPhone(provider, target);
    const [first, second] = service.hasShown(otherProvider, target)
      ? [otherProvider, provider]
      : [provider, otherProvider];
    const found = await service.personPhone(first, target);
    return found.kind === 'unavailable' ? service.personPhone(second, target) : found;
  });
  if (account !== 'signed-in') return null;

  return (
    <View style={styles.block}>
      {state.kind === 'idle' && (
        <Button
          label={pl.reveal.showPhone}
          accessibilityLabel={name ? pl.reveal.showPhoneA11y(name) : undefined}
          onPress={show}
        />
      )}
      {state.kind === 'loading' && <LiveMessage kind="progress" text={pl.reveal.loading} />}
      {state.kind === 'error' && (
        <RevealError
          reason={state.reason}
          unavailable={pl.reveal.errors.phoneUnavailable}
          onRetry={show}
        />
      )}
      {state.kind === 'shown' && (
        <PhoneContact phone={state.data.phone.trim()} methods={methods} dialer={dialer} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ block: { gap: spacing.sm } });
