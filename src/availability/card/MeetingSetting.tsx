/*
 * Lets the member switch the regard for meetings on or off, with a hint and a longer explanation
 * that unfolds.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { TextButton } from '@/frame/kit/TextButton';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { getPresenceService } from '@/services';
import { pl } from '@/text/pl';

const texts = pl.people.meetings;

/**
 * The switch keeps no state of its own: a press goes to the presence service, and isOn comes back
 * through the card's snapshot of it. If the service didn't publish the change, the switch would
 * still show the old value.
 */
export function MeetingSetting({ isOn }: { isOn: boolean }) {
  const styles = useThemedStyles(makeFormStyles);
  const [isExplained, setExplained] = useState(false);
  return (
    <View>
      <SwitchRow
        label={texts.setting}
        accessibilityLabel={texts.settingA11y}
        value={isOn}
        onValueChange={(next) => getPresenceService().setMeetingSetting(next)}
      />
      <Text style={styles.small}>{texts.settingHint}</Text>
      <TextButton
        label={texts.howItWorks}
        accessibilityLabel={texts.howItWorksA11y}
        expanded={isExplained}
        onPress={() => setExplained(!isExplained)}
      />
      {isExplained && <Text style={styles.small}>{texts.howItWorksText}</Text>}
    </View>
  );
}
