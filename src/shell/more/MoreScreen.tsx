/*
 * Lists the parts of the app that have no tab of their own, as rows that open a route. The rows
 * come from a fixed list, filtered in each render by the module switches of the remote config, and
 * are followed by one row that starts the clearing of private data. Above them stand a short intro
 * and, if a newer version is available, a note about it.
 */
import { type Href, useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { confirmClearPrivateData } from '@/clearing/clearPrivateData';
import { Text } from '@/device/text';
import { useConfigSettled, useRemoteConfig, useVersionStatus } from '@/frame/config/ConfigProvider';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { FormScreen } from '@/frame/kit/FormScreen';
import { SteadyColumn } from '@/frame/kit/SteadyColumn';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { bodyText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { HubLink } from './HubLink';

interface MoreLink {
  label: string;
  hint: string;
  href: Href;
  /** Shown only while this feature is available; always without one. */
  feature?: ModuleKey;
}

/**
 * The order here is the order on the screen. The label is used as the React key, so it has to be
 * unique among the entries.
 */
const links: MoreLink[] = [
  { label: pl.safety.entry, hint: pl.safety.entryHint, href: '/safety' },
  {
    label: pl.reminders.entry,
    hint: pl.reminders.entryHint,
    href: '/reminders',
    feature: 'reminders',
  },
  {
    label: pl.gratitude.entry,
    hint: pl.gratitude.entryHint,
    href: '/gratitude',
    feature: 'gratitude',
  },
  { label: pl.calls.moreEntry, hint: pl.calls.moreEntryHint, href: '/calls', feature: 'calls' },
  {
    label: pl.announcements.entry,
    hint: pl.announcements.entryHint,
    href: '/announcements',
    feature: 'announcements',
  },
  {
    label: pl.workshops.entry,
    hint: pl.workshops.entryHint,
    href: '/workshops',
    feature: 'workshops',
  },
  {
    label: pl.pushSettings.title,
    hint: pl.pushSettings.rowHint,
    href: '/settings/push',
    feature: 'push',
  },
  { label: pl.settings.entry, hint: pl.settings.entryHint, href: '/settings' },
  {
    label: pl.accounts.entry,
    hint: pl.accounts.entryHint,
    href: '/account/verify',
    feature: 'accounts',
  },
  { label: pl.feedback.entry, hint: pl.feedback.entryHint, href: '/feedback', feature: 'feedback' },
  { label: pl.about.entry, hint: pl.about.entryHint, href: '/about' },
];

/**
 * The row for clearing private data stands outside the list because it calls a function instead of
 * opening a route. It is under no module switch, so it is there whatever the config says.
 */
export function MoreScreen() {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const { modules } = useRemoteConfig();
  // A row with a feature needs both this and its module switched on. Until the config has settled,
  // the list shows just safety, settings and about, even if modules already has a feature on; the
  // others join once it has.
  const settled = useConfigSettled();
  // This only adds a note and leaves the screen usable, unlike updateRequired, which replaces the
  // tabs altogether.
  const { updateAvailable } = useVersionStatus();
  return (
    <FormScreen contentStyle={styles.content}>
      <View style={styles.header}>
        <Text role="heading" style={styles.title}>
          {pl.tabs.more}
        </Text>
        <Text style={styles.text}>{pl.placeholders.more}</Text>
      </View>
      {updateAvailable && <Text style={styles.note}>{pl.update.availableNote}</Text>}
      <SteadyColumn>
        {links
          .filter(({ feature }) => !feature || (settled && modules[feature]))
          .map(({ label, hint, href }) => (
            <HubLink key={label} label={label} hint={hint} onPress={() => router.push(href)} />
          ))}
        <HubLink
          label={pl.reminders.clear.button}
          hint={pl.reminders.clear.entryHint}
          onPress={confirmClearPrivateData}
        />
      </SteadyColumn>
    </FormScreen>
  );
}

/**
 * The content's own padding is taken away so that the rows reach the screen's edges and can be
 * pressed over the full width. The header and the note therefore bring their own, with the same
 * spacing.lg at the sides as HubLink, which keeps all the text in one line down the screen.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    content: { paddingTop: 0, paddingHorizontal: 0, gap: 0 },
    header: { padding: spacing.lg, gap: spacing.md },
    title: { ...fonts.semibold, fontSize: fontSizes.heading, color: colors.text },
    text: bodyText(colors, fonts),
    note: {
      ...bodyText(colors, fonts),
      paddingHorizontal: spacing.lg,
      paddingBottom: spacing.md,
    },
  });
