/*
 * Shows a card with call buttons and a way to the help screen while `visible` is true, and an
 * empty view without card styles otherwise. The phone numbers are gathered once, when the module
 * loads, from the crisis contact and then from the emergency one. When the card appears, its title
 * is also handed to the screen reader.
 */
import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { View } from 'react-native';
import { screenReader } from '@/device/screenReader';
import { Text } from '@/device/text';
import { CallButton } from '@/frame/help/CallButton';
import { makeHelpCardStyles } from '@/frame/help/cardStyles';
import { type HelpContact, helpContacts } from '@/frame/help/helpContacts';
import { Button } from '@/frame/kit/Button';
import { useRevealed } from '@/frame/kit/reveal';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';

const { title } = pl.selfcheck.crisis;

/**
 * An id without a contact gives an empty list, so the card has fewer buttons instead of failing.
 */
const phonesOf = (id: HelpContact['id']) =>
  helpContacts.find((contact) => contact.id === id)?.phones ?? [];

/** The helpline first: most who answer yes need someone to talk to. */
const phones = [...phonesOf('crisis'), ...phonesOf('emergency')];

/** Present while it is empty too: screen readers announce only what changes inside it. */
export function CrisisBlock({ visible }: { visible: boolean }) {
  const router = useRouter();
  const styles = useThemedStyles(makeHelpCardStyles);
  const view = useRevealed(visible);
  // Runs after mounting too, so a result page that opens with the block already visible announces
  // it without waiting for a change.
  useEffect(() => {
    if (visible) screenReader.moveTo(null, title);
  }, [visible]);
  return (
    <View ref={view} aria-live="polite" style={visible && [styles.card, styles.emergency]}>
      {visible && (
        <>
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          {phones.map((phone) => (
            <CallButton key={phone} phone={phone} />
          ))}
          <Button label={pl.help.button} onPress={() => router.push('/help')} />
        </>
      )}
    </View>
  );
}
