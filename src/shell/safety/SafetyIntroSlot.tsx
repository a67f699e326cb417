/*
 * Shows the card that leads newcomers to the safety guide, and only in the phase "new". Both
 * buttons dismiss the card; the primary one also opens the guide.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { cardButtons, TodayCard } from '@/frame/kit/TodayCard';
import { pl } from '@/text/pl';
import { SAFETY_HREF } from './guide';
import { useSafetyIntro } from './useSafetyIntro';

export function SafetyIntroSlot() {
  const router = useRouter();
  const styles = useThemedStyles(makeFormStyles);
  const { phase, dismiss } = useSafetyIntro();
  // Has to stay below the hooks, which must run on every render. "loading", "late" and "seen" all
  // draw nothing.
  if (phase !== 'new') return null;

  const read = () => {
    // The phase turns to "seen" at once, before the write to storage ends, so opening the guide
    // doesn't wait for it.
    dismiss();
    router.push(SAFETY_HREF);
  };
  return (
    <TodayCard title={pl.safety.title}>
      <Text style={styles.text}>{pl.safety.card.text}</Text>
      <View style={cardButtons}>
        <Button primary label={pl.safety.card.read} onPress={read} />
        <Button
          label={pl.safety.card.close}
          accessibilityLabel={pl.safety.card.closeA11y}
          onPress={dismiss}
        />
      </View>
    </TodayCard>
  );
}
