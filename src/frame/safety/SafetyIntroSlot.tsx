/*
 * Shows a card that introduces the safety guide until the member has answered it. Both buttons
 * dismiss it through useSafetyIntro, and the reading one then opens the guide as well. No state is
 * kept here: the card goes away when the phase is no longer 'new'.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { pl } from '@/text/pl';
import { Button } from '../kit/Button';
import { cardFrame } from '../kit/frames';
import { useThemedStyles } from '../kit/ThemeProvider';
import { bodyText } from '../kit/textStyles';
import { fontSizes, spacing, type Theme } from '../kit/theme';
import { SAFETY_HREF } from './guide';
import { useSafetyIntro } from './useSafetyIntro';

export function SafetyIntroSlot() {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const { phase, dismiss } = useSafetyIntro();
  // Has to come after the hooks, which must run in every phase.
  if (phase !== 'new') return null;

  const read = () => {
    // Reading the guide counts as an answer to the card too, just like closing it.
    dismiss();
    router.push(SAFETY_HREF);
  };
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        {pl.safety.title}
      </Text>
      <Text style={styles.text}>{pl.safety.card.text}</Text>
      <View style={styles.buttons}>
        <Button primary label={pl.safety.card.read} onPress={read} />
        <Button
          label={pl.safety.card.close}
          accessibilityLabel={pl.safety.card.closeA11y}
          onPress={dismiss}
        />
      </View>
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: {
      padding: spacing.lg,
      gap: spacing.md,
      ...cardFrame(colors),
    },
    title: { ...fonts.semibold, fontSize: fontSizes.body + 2, color: colors.text },
    text: bodyText(colors, fonts),
    buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  });
