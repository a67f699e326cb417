/*
 * Shows one reminder as a row: a pressable part with title, schedule and next time that opens its
 * screen, and a switch that turns it on or off. The switch goes through `toggleReminder`, and the
 * row turns the result into an alert where one is needed. The stored reminder comes in as `def`,
 * and the row keeps no copy of its own.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { showAlert } from '@/frame/kit/alerts';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { ToggleSwitch } from '@/frame/kit/ToggleSwitch';
import { smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme, touchTarget } from '@/frame/kit/theme';
import { useAction } from '@/frame/kit/useAction';
import { useSwitchLabelWidth } from '@/frame/kit/useSwitchLabelWidth';
import { errorText } from '@/reminders/errorText';
import { linkLabel } from '@/reminders/links/reminderLink';
import { useLinkTitles } from '@/reminders/links/useLinkTitles';
import { ownerScreens } from '@/reminders/ownerScreens';
import type { ReminderDef } from '@/reminders/records/reminderDef';
import { nextLine, scheduleLine } from '@/reminders/scheduleTexts';
import { showRepairAlert } from '@/reminders/showRepairAlert';
import { pl } from '@/text/pl';
import { toggleReminder } from './toggleReminder';

const texts = pl.reminders;

export function ReminderRow({ def, nowMs }: { def: ReminderDef; nowMs: number }) {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  const titles = useLinkTitles();
  const flexBasis = useSwitchLabelWidth();
  const { isBusy, run } = useAction();

  // Some kinds have a screen of their own, which then gives the title and the place to open. Other
  // reminders show their own text and open the general editor with their id.
  const owner = def.kind && ownerScreens[def.kind];
  const title = owner?.title ?? def.text;
  const schedule = scheduleLine(def);
  const next = nextLine(def, nowMs);
  // Stays undefined for a reminder without a link, and the line for it is then left out.
  const opens = def.link && texts.link.opens(linkLabel(def.link, titles));

  const open = () =>
    router.push(owner?.href ?? { pathname: '/reminders/[id]', params: { id: def.id } });
  const toggle = async (enabled: boolean) => {
    const result = await toggleReminder(def, enabled);
    // Two different troubles: a refusal means nothing was saved, while a false `systemOk` means
    // the change is saved but the phone doesn't follow yet.
    if (!result.ok) showAlert(errorText(result.reason));
    else if (!result.systemOk) showRepairAlert();
  };

  // The switch shows `def.enabled`, not the tapped value, so after a refusal it still stands for
  // what is stored. It is disabled while a change is running.
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        accessibilityLabel={texts.rowLabel(title, schedule, next, opens)}
        onPress={open}
        {...touch([styles.texts, { flexBasis }])}
      >
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.small}>{schedule}</Text>
        <Text style={styles.small}>{next}</Text>
        {opens && <Text style={styles.small}>{opens}</Text>}
      </Pressable>
      <ToggleSwitch
        accessibilityLabel={texts.switchLabel(title)}
        value={def.enabled}
        disabled={isBusy}
        onValueChange={(enabled) => run(() => toggle(enabled))}
      />
    </View>
  );
}

/**
 * The row may wrap: when the texts, with the basis set above, leave too little room, the switch
 * moves to the next line.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      columnGap: spacing.md,
      rowGap: spacing.xs,
      paddingVertical: spacing.md,
    },
    texts: { flexGrow: 1, flexShrink: 1, minHeight: touchTarget, gap: 2 },
    title: strongText(colors, fonts),
    small: smallText(colors, fonts),
  });
