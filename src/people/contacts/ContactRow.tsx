/*
 * Draws a contact as a pressable card that opens the contact by its personId. The card carries its
 * own spoken label, put together from the name, the listing and the start of the note, so a detail
 * added to the visible texts has to be added there as well.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { a11yJoin } from '@/frame/kit/a11yJoin';
import { cardFrame } from '@/frame/kit/frames';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { valueOfSnapshot } from '../avatars/avatarValue';
import { PersonHeader } from '../avatars/PersonHeader';
import { listingOf, spokenListing } from './contactListing';
import { type Contact, contactName } from './contactsBook';
import { openContact } from './openContact';

export function ContactRow({ contact }: { contact: Contact }) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  const name = contactName(contact);
  // A note of "a\nb" gives "a". An empty note gives an empty string, and then no line is drawn for
  // it; the same happens when the note begins with a line break.
  const [noteStart] = contact.note.split('\n');
  return (
    <Pressable
      role="button"
      accessibilityLabel={a11yJoin(pl.contacts.rowA11y(name), ...spokenListing(contact), noteStart)}
      onPress={() => openContact(contact.personId)}
      {...touch(styles.card)}
    >
      <PersonHeader
        avatar={valueOfSnapshot(contact.avatar, contact.personId)}
        name={contact.display}
      >
        <Text style={styles.name}>{name}</Text>
        <Text style={styles.small}>{listingOf(contact)}</Text>
        {noteStart ? (
          <Text numberOfLines={1} style={styles.small}>
            {noteStart}
          </Text>
        ) : null}
      </PersonHeader>
    </Pressable>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, ...cardFrame(colors) },
    name: strongText(colors, fonts),
    small: smallText(colors, fonts),
  });
