/*
 * Shows a fixed page of help: an introduction, numbered steps with a button to the app's settings
 * and a link to a battery guide, and a word on time zones. It keeps no state and changes no
 * reminder.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { openOrExplain } from '@/frame/kit/openOrExplain';
import { Section } from '@/frame/kit/Section';
import { TextButton } from '@/frame/kit/TextButton';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { openAppSettings } from '@/reminders/openAppSettings';
import { useRemindersAvailable } from '@/reminders/useRemindersAvailable';
import { batteryGuide } from '@/text/batteryGuide';
import { pl } from '@/text/pl';

const texts = pl.reminders.help;

/** Why a reminder may come late or not at all, and what the member can do about it. */
export function RemindersHelpScreen() {
  const styles = useThemedStyles(makeFormStyles);
  // Stands after the styles hook because React needs the same hooks in the same order at each
  // render.
  if (!useRemindersAvailable()) return null;
  // Steps are numbered from their index, so index 0 shows as "1.". The step's text is also its
  // key, so no two steps may read the same. The message for a guide that fails to open is given
  // the guide's address.
  return (
    <FormScreen>
      <Text style={styles.text}>{texts.intro}</Text>
      <Text style={styles.text}>{texts.meetings}</Text>
      <Section title={texts.stepsTitle}>
        {texts.steps.map((step, index) => (
          <Text key={step} style={styles.text}>{`${index + 1}. ${step}`}</Text>
        ))}
        <Button primary label={texts.openSettings} onPress={openAppSettings} />
        <TextButton
          role="link"
          label={texts.guide}
          accessibilityLabel={texts.guideLabel}
          onPress={() => openOrExplain(batteryGuide.url, texts.guideFailed(batteryGuide.url))}
        />
      </Section>
      <Section title={texts.timezoneTitle}>
        <Text style={styles.text}>{texts.timezoneBody}</Text>
      </Section>
    </FormScreen>
  );
}
