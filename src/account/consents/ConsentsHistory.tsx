/*
 * Lists a member's consent history and opens the text of a chosen entry again. `useLoaded`
 * supplies the entries, and failure, an empty history and a filled one each have their own output.
 * Pressing an entry makes `read` fetch that very version and store it in `shown`, which puts one
 * card below the list. The last section is text only: it explains withdrawal and offers no action.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { ListCard } from '@/frame/kit/ListCard';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { Section } from '@/frame/kit/Section';
import { TextButton } from '@/frame/kit/TextButton';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { useLoaded } from '@/frame/kit/useLoaded';
import { formatDate } from '@/frame/time/formatDate';
import { pl } from '@/text/pl';
import type { ProfileService } from '../profile/ProfileService';
import type { ConsentDocument, ConsentHistoryEntry } from '../profile/profileApi';
import { ConsentCard } from './ConsentCard';

interface ConsentsHistoryProps {
  service: ProfileService;
  /** Another value loads the history again. */
  reloadKey?: number;
}

/** What the member has accepted and been shown, to be read again, and how to take it back. */
export function ConsentsHistory({ service, reloadKey = 0 }: ConsentsHistoryProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Holds one document at a time: reading another replaces it, and closing the card sets null.
  const [shown, setShown] = useState<ConsentDocument | null>(null);
  // Stays the same function as long as `service` does, so `useLoaded` isn't handed a new loader on
  // each render.
  const load = useCallback(() => service.history(), [service]);
  // Before the first result there are no entries, which is different from an empty array: neither
  // the list nor the text for an empty history appears.
  const { data: entries, hasFailed, reload } = useLoaded(load, reloadKey);
  const { history, withdraw, retry } = pl.account.consents;

  // Asks by kind and version, so an old entry opens the text it refers to, even if a newer version
  // exists.
  const read = async ({ kind, version }: ConsentHistoryEntry) => {
    const result = await service.consentVersion(kind, version);
    // Only a successful result touches `shown`; after another one the card stays as it was.
    if (result.kind === 'ok') setShown(result.data);
  };
  // The list keys join kind, version, action and time, because one version can occur more than
  // once, for example under two different actions. Kind and version alone would then give two rows
  // the same key.
  return (
    <>
      <Section title={pl.account.home.consentsSection}>
        {hasFailed && (
          <>
            <LiveMessage text={history.loadFailed} />
            <Button label={retry} onPress={reload} />
          </>
        )}
        {entries?.length === 0 && <Text style={styles.text}>{history.empty}</Text>}
        {entries && entries.length > 0 && (
          <ListCard>
            {entries.map((entry) => (
              <HistoryEntry
                key={`${entry.kind}:${entry.version}:${entry.action}:${entry.at}`}
                entry={entry}
                onRead={() => read(entry)}
              />
            ))}
          </ListCard>
        )}
        {shown && (
          <ConsentCard
            title={shown.title}
            body={shown.body}
            isOpen
            onOpenChange={() => setShown(null)}
          />
        )}
      </Section>
      <Section title={withdraw.title}>
        <Text style={styles.text}>{withdraw.body}</Text>
        <Text style={styles.small}>{pl.account.home.deleteInfo}</Text>
      </Section>
    </>
  );
}

/**
 * One row of the list. `action` is used as a key into the texts, so each kind of action in the
 * history needs its wording there.
 */
function HistoryEntry({ entry, onRead }: { entry: ConsentHistoryEntry; onRead: () => void }) {
  const styles = useThemedStyles(makeFormStyles);
  const { history } = pl.account.consents;
  const { title, version, action, at } = entry;
  return (
    <View style={layout.entry}>
      <Text style={styles.text}>
        {history.entry(title, version, history[action], formatDate(at))}
      </Text>
      <TextButton
        label={history.read}
        accessibilityLabel={history.readA11y(title, version)}
        onPress={onRead}
      />
    </View>
  );
}

/**
 * Depends on no theme colours or fonts, so it is created once, outside the components.
 */
const layout = StyleSheet.create({ entry: { paddingTop: spacing.md } });
