/*
 * Lays out one help contact as a card: the wording is looked up by the contact's id, while
 * numbers, hours and addresses come from the contact itself. Each phone gets its own call button;
 * hours, email, source and check day appear only when they are set. Links go through openOrExplain
 * with a text for the case of failure.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { pl } from '@/text/pl';
import { Button } from '../kit/Button';
import { openOrExplain } from '../kit/openOrExplain';
import { useThemedStyles } from '../kit/ThemeProvider';
import { CallButton } from './CallButton';
import { makeHelpCardStyles } from './cardStyles';
import type { HelpContact } from './helpContacts';

/**
 * Turns YYYY-MM-DD into DD.MM.YYYY as plain text, with no Date and so no shift of the day by time
 * zone.
 */
const dayPl = (day: string) => day.split('-').reverse().join('.');

export function ContactCard({ contact }: { contact: HelpContact }) {
  const styles = useThemedStyles(makeHelpCardStyles);
  // A new contact id needs an entry in these texts too, or the destructuring throws.
  const { title, description } = pl.help.contacts[contact.id];
  const { email, source } = contact;
  const sourceLabel = contact.id === 'crisis' ? pl.help.checkHours : pl.help.source;
  return (
    <View style={[styles.card, contact.emergency && styles.emergency]}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{description}</Text>
      {contact.hours && <Text style={styles.text}>{pl.help.hoursDaily(contact.hours)}</Text>}
      {contact.phones.map((phone) => (
        <CallButton key={phone} phone={phone} />
      ))}
      {email && (
        <Button
          label={pl.help.write(email)}
          accessibilityLabel={pl.help.writeLabel(email)}
          onPress={() => openOrExplain(`mailto:${email}`, pl.help.writeFailed(email))}
        />
      )}
      {source && (
        <Button
          role="link"
          label={sourceLabel}
          accessibilityLabel={pl.help.sourceLabel(sourceLabel, title)}
          onPress={() => openOrExplain(source, pl.help.linkFailed(source))}
        />
      )}
      {contact.checkedAt && (
        <Text style={styles.small}>{pl.help.checkedAt(dayPl(contact.checkedAt))}</Text>
      )}
    </View>
  );
}
