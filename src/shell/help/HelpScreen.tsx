/*
 * Lays out the help contacts together with a consoling band, an intro and further ways to find
 * help. On a roomy window the band and the intro lead; on a short one, or with enlarged text, the
 * first contact card moves to the top and the band to the very end. The pieces are built once and
 * then placed by a single flag, so both layouts hold the same content.
 */
import { useRouter } from 'expo-router';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useFontScale } from '@/device/fontScale';
import { Text } from '@/device/text';
import { ContactCard } from '@/frame/help/ContactCard';
import { makeHelpCardStyles } from '@/frame/help/cardStyles';
import { helpContacts } from '@/frame/help/helpContacts';
import { NearestMeetingButton } from '@/frame/help/NearestMeetingButton';
import { Button } from '@/frame/kit/Button';
import { DawnBand } from '@/frame/kit/DawnBand';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme, tavelinHeights } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { dawnOnTop } from './dawnOnTop';

const DAWN_LINE_HEIGHT = 24;

export function HelpScreen() {
  const styles = useThemedStyles(makeStyles);
  const { height } = useWindowDimensions();
  // A font scale of 1 with a height of 800 puts the band first; a scale of 1.2, or a height of
  // 650, puts the first contact there. Both values come from hooks, so the layout follows when
  // they change.
  const onTop = dawnOnTop(useFontScale(), height);

  const dawn = (
    <DawnBand tavelinHeight={tavelinHeights.help}>
      <Text style={styles.dawnLine}>{pl.help.dawnLine}</Text>
    </DawnBand>
  );
  const intro = <Text style={styles.text}>{pl.help.intro}</Text>;
  // The first contact is singled out by its place in helpContacts alone, so the order of that list
  // decides which card can lead the screen.
  const [emergency, ...others] = helpContacts.map((contact) => (
    <ContactCard key={contact.id} contact={contact} />
  ));
  return (
    <ScrollView style={styles.screen}>
      {onTop && dawn}
      <View style={styles.body}>
        {onTop && intro}
        {emergency}
        {!onTop && intro}
        {others}
        <AfterTheContacts />
      </View>
      {!onTop && dawn}
    </ScrollView>
  );
}

/**
 * Returns a fragment, so its items are laid out as direct children of the body and get the same
 * gap as the cards above. The styles are its own, made by makeHelpCardStyles and not by the
 * screen's makeStyles.
 */
function AfterTheContacts() {
  const router = useRouter();
  const styles = useThemedStyles(makeHelpCardStyles);
  return (
    <>
      <Button label={pl.safety.entry} onPress={() => router.push('/safety')} />
      <View style={styles.card}>
        <Text accessibilityRole="header" style={styles.title}>
          {pl.help.whenGambleTitle}
        </Text>
        <Text style={styles.text}>{pl.help.whenGambleBody}</Text>
        <NearestMeetingButton label={pl.help.nearestMeeting} />
      </View>
      <Text style={styles.small}>{pl.help.disclaimer}</Text>
    </>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.bg },
    body: { padding: spacing.lg, gap: spacing.lg },
    dawnLine: {
      ...fonts.semibold,
      fontSize: fontSizes.body,
      lineHeight: DAWN_LINE_HEIGHT,
      color: colors.text,
    },
    text: bodyText(colors, fonts),
  });
