/*
 * Lists the announcements that can be read now, with a choice between all of them and those that
 * concern the reader's own meetings. The items come from useAnnouncements already merged and
 * sorted, and relevantOnly narrows them without changing their order. When nothing is left,
 * NothingToShow gives the reason.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Chip } from '@/frame/kit/Chip';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { pl } from '@/text/pl';
import { relevantOnly } from '../selection';
import { type AnnouncementsView, useAnnouncements } from '../useAnnouncements';
import { useMyMeetings } from '../useMyMeetings';
import { AnnouncementRow } from './AnnouncementRow';
import { LoadProblem } from './LoadProblem';

const texts = pl.announcements;

export function AnnouncementsScreen() {
  const view = useAnnouncements();
  const mine = useMyMeetings();
  const [isMineOnly, setMineOnly] = useState(false);
  // Narrowing checks group and region announcements only; global and fellowship ones stay even for
  // a reader without favorites.
  const shown = isMineOnly ? relevantOnly(view.items, mine) : view.items;
  // Judged by the filtered list, so changing the filter can change the answer: an item from the
  // feed counts only while it is shown.
  usePrivateScreen(view.isPrivate(shown));
  return (
    <FormScreen>
      <View role="radiogroup" accessibilityLabel={texts.filterLabel} style={layout.filter}>
        <Chip
          role="radio"
          label={texts.filterAll}
          selected={!isMineOnly}
          onPress={() => setMineOnly(false)}
        />
        <Chip
          role="radio"
          label={texts.filterMine}
          selected={isMineOnly}
          onPress={() => setMineOnly(true)}
        />
      </View>
      {shown.length === 0 && <NothingToShow view={view} isMineOnly={isMineOnly} />}
      {shown.map((announcement) => (
        <AnnouncementRow key={announcement.id} announcement={announcement} preview />
      ))}
    </FormScreen>
  );
}

function NothingToShow({ view, isMineOnly }: { view: AnnouncementsView; isMineOnly: boolean }) {
  const styles = useThemedStyles(makeFormStyles);
  // Reached only with an empty list. When there are rows, a load under way or a failed one isn't
  // mentioned on this screen.
  if (view.isLoading) return <Text style={styles.text}>{texts.loading}</Text>;
  if (view.hasFailed) {
    return <LoadProblem text={pl.common.offline} onRetry={view.retry} />;
  }
  return <Text style={styles.text}>{isMineOnly ? texts.emptyMine : texts.empty}</Text>;
}

const layout = StyleSheet.create({
  filter: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
