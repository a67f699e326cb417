/*
 * Loads the current consent documents, shows them as cards and passes their versions to `onAccept`
 * when the member agrees. Until there is data, it shows progress or a failure with a retry. Cards,
 * checkboxes and the accepted versions all come from the same filtered `documents`, so what is
 * accepted is what was shown. Open cards are kept here and ticks by the caller, both under
 * `consentKey`, so a new version starts closed and unticked.
 */
import { type ReactNode, useCallback, useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { Checkbox } from '@/frame/kit/Checkbox';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { TextButton } from '@/frame/kit/TextButton';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useLoaded } from '@/frame/kit/useLoaded';
import { pl } from '@/text/pl';
import type { ConsentKind, ConsentVersion } from '../api/authApi';
import type { ProfileService } from '../profile/ProfileService';
import { ConsentCard } from './ConsentCard';
import { type ConsentTicks, consentKey } from './useConsentTicks';

interface ConsentsPanelProps {
  service: Pick<ProfileService, 'currentConsents'>;
  ticks: ConsentTicks;
  title: string;
  intro: string;
  submitLabel: string;
  busy: boolean;
  notice: string | null;
  /**
   * Receives every document shown, including those that have no checkbox.
   */
  onAccept: (consents: ConsentVersion[]) => void;
  /** All of them without this. */
  kinds?: readonly ConsentKind[];
  /** Another value loads the documents again. */
  reloadKey?: number;
  /** Shown above the button that accepts. */
  children?: ReactNode;
}

/** The current consent documents, to be read and accepted. */
export function ConsentsPanel({
  service,
  ticks,
  title,
  intro,
  submitLabel,
  busy,
  notice,
  onAccept,
  kinds,
  reloadKey = 0,
  children,
}: ConsentsPanelProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Keys of the open cards. Several can be open at once.
  const [open, setOpen] = useState<readonly string[]>([]);
  const load = useCallback(() => service.currentConsents(), [service]);
  // Joined into a string because callers may build a new `kinds` array on each render, as
  // `ConsentsGate` does; the array itself would differ every time. A `reloadKey` of 1 with the
  // kind 'privacy' gives "1,privacy", and without kinds just "1".
  const { data, hasFailed, reload } = useLoaded(load, [reloadKey, ...(kinds ?? [])].join());

  // Tested before `hasFailed`: as long as there is data, the documents stay on the screen.
  if (!data) {
    return (
      <Section title={title}>
        {hasFailed ? (
          <>
            <LiveMessage text={pl.account.consents.loadFailed} />
            <Button label={pl.account.consents.retry} onPress={reload} />
          </>
        ) : (
          <LiveMessage kind="progress" text={pl.account.consents.loading} />
        )}
      </Section>
    );
  }

  // An empty array is not the same as no `kinds`: it filters out every document, and then nothing
  // can be accepted.
  const documents = kinds ? data.filter(({ kind }) => kinds.includes(kind)) : data;
  const privacy = documents.find(({ kind }) => kind === 'privacy');
  // An empty label marks a document that is accepted with the button alone, without a tick.
  const toTick = documents.filter(({ checkboxLabel }) => checkboxLabel !== '');
  // The length has to be tested because `every` is true for an empty list. With two documents of
  // which one has a label, a single tick is enough.
  const canAccept = documents.length > 0 && toTick.every(ticks.has);

  const setDocumentOpen = (document: ConsentVersion, isOpen: boolean) => {
    const key = consentKey(document);
    // The key is taken out before it is added, so opening an open card leaves one entry. The
    // privacy link relies on this, as it always asks to open: ["a", "b"] with "a" opened again
    // becomes ["b", "a"], and closing "a" then leaves ["b"].
    setOpen((keys) => [...keys.filter((other) => other !== key), ...(isOpen ? [key] : [])]);
  };
  return (
    <Section title={title}>
      <Text style={styles.text}>{intro}</Text>
      <LiveMessage text={notice} />
      {documents.some(({ isTest }) => isTest) && (
        <View style={styles.card}>
          <Text style={styles.text}>{pl.account.consents.testBanner}</Text>
        </View>
      )}
      {documents.map((document) => (
        <ConsentCard
          key={consentKey(document)}
          title={document.title}
          summary={document.summary}
          body={document.body}
          isOpen={open.includes(consentKey(document))}
          onOpenChange={(isOpen) => setDocumentOpen(document, isOpen)}
        />
      ))}
      {privacy && (
        <TextButton
          role="link"
          label={pl.account.consents.privacyHint}
          onPress={() => setDocumentOpen(privacy, true)}
        />
      )}
      {toTick.map((document) => (
        <Checkbox
          key={consentKey(document)}
          label={document.checkboxLabel}
          checked={ticks.has(document)}
          onChange={(isTicked) => ticks.set(document, isTicked)}
        />
      ))}
      {children}
      <Button
        primary
        label={submitLabel}
        busy={busy}
        disabled={!canAccept}
        onPress={() => onAccept(documents.map(({ kind, version }) => ({ kind, version })))}
      />
    </Section>
  );
}
