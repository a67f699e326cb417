/*
 * Lists the member's contacts, each with a status and, where one is on offer, a way to their
 * number. Whether the contacts are loading, failed or empty follows from suggestions and
 * hasFailed; freshness decides whether anything can be said about who is available. A sponsor
 * stands outside of that: no status, and a number on offer whatever the freshness.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { type ContactSuggestion, contactName } from '@/people/contacts/contactsBook';
import { RevealPhone } from '@/people/reveal/RevealPhone';
import { pl } from '@/text/pl';
import { CallRow } from './CallRow';
import { GroupHeading } from './GroupHeading';
import { KeptInPlace } from './KeptInPlace';

const texts = pl.calls.suggestions;

/** How far the list of available people can be trusted. */
export type Freshness = 'fresh' | 'checking' | 'failed';

interface ContactsToCallProps {
  /** Null until they are loaded. */
  suggestions: readonly ContactSuggestion[] | null;
  /**
   * Doesn't hide suggestions that are given as well: the failure and its retry then stand above
   * them.
   */
  hasFailed: boolean;
  onRetry: () => void;
  freshness: Freshness;
}

export function ContactsToCall({
  suggestions,
  hasFailed,
  onRetry,
  freshness,
}: ContactsToCallProps) {
  const styles = useThemedStyles(makeFormStyles);
  return (
    <>
      <GroupHeading>{texts.contacts}</GroupHeading>
      {hasFailed && (
        <>
          <LiveMessage text={texts.contactsFailed} />
          <Button label={texts.retry} onPress={onRetry} />
        </>
      )}
      {!suggestions && !hasFailed && <LiveMessage kind="progress" text={texts.loading} />}
      {suggestions?.length === 0 && <Text style={styles.small}>{texts.noContacts}</Text>}
      {suggestions?.map((suggestion) => (
        <ContactToCall
          key={suggestion.contact.personId}
          suggestion={suggestion}
          freshness={freshness}
        />
      ))}
    </>
  );
}

interface ContactToCallProps {
  suggestion: ContactSuggestion;
  freshness: Freshness;
}

/**
 * An available person's number is mounted as soon as availableNow holds but is in sight only while
 * the list is fresh, so a number already revealed survives a check. Once availableNow turns false
 * it is unmounted, and its state is lost.
 */
function ContactToCall({ suggestion, freshness }: ContactToCallProps) {
  const { contact, availableNow, provider } = suggestion;
  const name = contactName(contact);
  const isSponsor = provider === 'sponsor';
  return (
    <CallRow name={name} note={isSponsor ? null : statusText(availableNow, freshness)}>
      {(isSponsor || availableNow) && (
        <KeptInPlace isShown={isSponsor || freshness === 'fresh'}>
          <RevealPhone provider={provider} target={contact.personId} name={name} />
        </KeptInPlace>
      )}
    </CallRow>
  );
}

/**
 * Freshness is asked first, because availableNow may come from an outdated list: true reads as
 * "checking" during a check and as "unknown" after a failure.
 */
function statusText(availableNow: boolean, freshness: Freshness): string {
  if (freshness === 'checking') return texts.checking;
  if (freshness === 'failed') return texts.unknown;
  return availableNow ? texts.availableNow : texts.notAvailable;
}
