/*
 * Lets the member choose what a reminder opens: nothing, a screen of the app, or bookmarked
 * material. The parent owns the chosen link, while this component holds only whether the bookmark
 * list is open. From the saved and the chosen link it works out which extra rows are needed, so
 * that the current choice has a row even when it is neither a screen nor available.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Text } from '@/device/text';
import { useConfigSettled, useRemoteConfig } from '@/frame/config/ConfigProvider';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { RadioRow } from '@/frame/kit/RadioRow';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { isLinkAvailable, linkLabel, linkTitle, sameLink } from '@/reminders/links/reminderLink';
import { useLinkTitles } from '@/reminders/links/useLinkTitles';
import { LINK_SCREENS, type ReminderLink } from '@/reminders/records/reminderDef';
import { pl } from '@/text/pl';
import { BookmarkPicker } from './BookmarkPicker';

const texts = pl.reminders.link;

interface LinkChoiceProps {
  /** Kept to choose from, even while it leads nowhere. */
  saved: ReminderLink | undefined;
  value: ReminderLink | undefined;
  onChange: (link: ReminderLink | undefined) => void;
}

/** What a tap on the notification opens. */
export function LinkChoice({ saved, value, onChange }: LinkChoiceProps) {
  const styles = useThemedStyles(makeFormStyles);
  const titles = useLinkTitles();
  const { modules } = useRemoteConfig();
  const isSettled = useConfigSettled();
  // Until the config has settled every module counts as off.
  const isOn = (key: ModuleKey) => isSettled && modules[key];
  // A link needs both its module and a title that can be found; the bookmark list is filtered by
  // the same test.
  const isUsable = (link: ReminderLink) =>
    isLinkAvailable(link, isOn) && linkTitle(link, titles) !== null;

  const [isPicking, setPicking] = useState(false);
  const hasBookmarks = isOn('content') || isOn('readings');

  // Taken from the saved link and not from the chosen one, so its row stays when the member picks
  // something else and can be picked again.
  const stranded = saved && !isUsable(saved) ? saved : undefined;
  // True only while the unavailable link is also the chosen one, which is when the hint shows.
  // Choosing "none" hides the hint but not the row.
  const isStranded = stranded !== undefined && sameLink(stranded, value);
  // A chosen article or reading gets a row of its own, as the screen rows don't cover it. A
  // stranded link has its row already and would otherwise be listed twice.
  const material = value?.type === 'screen' || isStranded ? undefined : value;
  const screens = LINK_SCREENS.map((screen) => ({ type: 'screen', screen }) as const).filter(
    (link) => isLinkAvailable(link, isOn),
  );
  return (
    <Section title={texts.title}>
      <View role="radiogroup" accessibilityLabel={texts.title}>
        <RadioRow
          label={texts.none}
          selected={value === undefined}
          onPress={() => onChange(undefined)}
        />
        {stranded && (
          <RadioRow
            label={texts.unavailable(linkLabel(stranded, titles))}
            selected={isStranded}
            onPress={() => onChange(stranded)}
          />
        )}
        {isStranded && <Text style={styles.small}>{texts.unavailableHint}</Text>}
        {screens.map((link) => (
          <RadioRow
            key={link.screen}
            label={texts.screens[link.screen]}
            selected={sameLink(link, value)}
            onPress={() => onChange(link)}
          />
        ))}
        {material && (
          <RadioRow
            selected
            label={linkLabel(material, titles)}
            onPress={() => onChange(material)}
          />
        )}
      </View>
      {hasBookmarks && (
        <Button
          label={texts.fromBookmarks}
          accessibilityLabel={texts.fromBookmarksA11y}
          selected={isPicking}
          onPress={() => setPicking(!isPicking)}
        />
      )}
      {hasBookmarks && isPicking && (
        <BookmarkPicker
          titles={titles}
          isUsable={isUsable}
          value={value}
          onPick={(link) => {
            // The picked link now shows as a row in the group above, so the list can close.
            onChange(link);
            setPicking(false);
          }}
        />
      )}
    </Section>
  );
}
