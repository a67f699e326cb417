/*
 * Lists the contacts of the signed-in account, with a row for each. ContactsScreen puts the gate
 * around the list, so ContactsList and its useContacts call are mounted only once there is an
 * account. Loading, failure and emptiness are all told in the list's header.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { EmptyState } from '@/frame/kit/EmptyState';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { pl } from '@/text/pl';
import { ContactRow } from './ContactRow';
import { ContactsAccountGate } from './ContactsAccountGate';
import { ContactsLoadFailed } from './ContactsLoadFailed';
import { useContacts } from './useContacts';

export function ContactsScreen() {
  // Called outside the gate, so it also applies while the sign-in text is shown.
  usePrivateScreen();
  return (
    <ContactsAccountGate>
      <ContactsList />
    </ContactsAccountGate>
  );
}

function ContactsList() {
  const styles = useThemedStyles(makeStyles);
  const { contacts, hasFailed, reload } = useContacts();
  // The header is drawn even without rows, so the privacy text stays in view in every state.
  // Contacts that are undefined mean loading or failure, and an empty array means nobody is saved.
  // A failure can also stand above rows that were loaded before.
  return (
    <FlatList
      style={styles.screen}
      contentContainerStyle={styles.content}
      data={contacts}
      keyExtractor={({ personId }) => personId}
      renderItem={({ item }) => <ContactRow contact={item} />}
      ListHeaderComponent={
        <View style={styles.header}>
          <Text style={styles.small}>{pl.contacts.privacy}</Text>
          {hasFailed && <ContactsLoadFailed onRetry={reload} />}
          {!contacts && !hasFailed && <LiveMessage kind="progress" text={pl.contacts.loading} />}
          {contacts?.length === 0 && <EmptyState variant="search" text={pl.contacts.empty} />}
        </View>
      }
    />
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    content: { padding: spacing.lg, gap: spacing.sm },
    header: { gap: spacing.lg, paddingBottom: spacing.sm },
    text: bodyText(colors, fonts),
    small: smallText(colors, fonts),
  });
