/*
 * Shows the one announcement whose id stands in the route. The screen looks for it in the merged
 * list from useAnnouncements, so one that has expired or not yet started isn't found even when its
 * id is right. A found record goes to AnnouncementText, which adds buttons for the group's meeting
 * and for reporting where they apply. Otherwise NotFound tells loading, failure and absence apart.
 */
import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { fontSizes } from '@/frame/kit/theme';
import { MarkdownView } from '@/frame/markdown/MarkdownView';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { useRouteParameters } from '@/frame/state/useRouteParameters';
import { useMeetingsData } from '@/meetings/view/MeetingsProvider';
import { ReportButton } from '@/moderation/report/ReportButton';
import { pl } from '@/text/pl';
import type { Announcement } from '../records/announcement';
import { targetText } from '../targetText';
import { type AnnouncementsView, useAnnouncements } from '../useAnnouncements';
import { LoadProblem } from './LoadProblem';
import { shortDate } from './shortDate';

const texts = pl.announcements;

export function AnnouncementScreen() {
  // The comparison below is exact, so an id written in capitals is lowered first. Without an id in
  // the route nothing matches.
  const id = useRouteParameters().id?.toLowerCase();
  const view = useAnnouncements();
  const found = view.items.find((item) => item.id === id);
  // Called whether or not a record was found, since a hook may not be skipped between renders.
  usePrivateScreen(found !== undefined && view.isPrivate([found]));
  return (
    <FormScreen>
      {found ? <AnnouncementText announcement={found} /> : <NotFound view={view} />}
    </FormScreen>
  );
}

function AnnouncementText({ announcement }: { announcement: Announcement }) {
  const styles = useThemedStyles(makeFormStyles);
  const { id, title, category, pinned, body, expires_at, reportable } = announcement;
  return (
    <>
      <Text role="heading" style={[styles.heading, layout.title]}>
        {title}
      </Text>
      {pinned && <Text style={styles.small}>{texts.pinned}</Text>}
      <Text style={styles.small}>
        {`${texts.categories[category]} - ${targetText(announcement)}`}
      </Text>
      <Text style={styles.small}>{texts.validUntil(shortDate(expires_at))}</Text>
      <MarkdownView source={body} links={false} />
      <MeetingButton announcement={announcement} />
      {reportable && <ReportButton content="announcement" contentId={id} name={title} />}
    </>
  );
}

function MeetingButton({ announcement: { scope, group_id } }: { announcement: Announcement }) {
  const router = useRouter();
  const { index } = useMeetingsData().state;
  // Takes the group's first slot, so a group with several meetings gets a button to just one.
  // Another scope, an index not there yet and a group without slots all end in no button.
  const slot = scope === 'group' && index?.set.slots.find((one) => one.group_id === group_id);
  if (!slot) return null;
  return (
    <Button primary label={texts.goToMeeting} onPress={() => router.push(`/meetings/${slot.id}`)} />
  );
}

function NotFound({ view }: { view: AnnouncementsView }) {
  const styles = useThemedStyles(makeFormStyles);
  // Loading comes first: while either source is still busy, the record may yet arrive, even if the
  // other has failed.
  if (view.isLoading) return <Text style={styles.text}>{texts.loading}</Text>;
  if (view.hasFailed) return <LoadProblem text={texts.loadFailed} onRetry={view.retry} />;
  return <Text style={styles.text}>{texts.gone}</Text>;
}

/** Above the headings of its own text. */
const layout = StyleSheet.create({ title: { fontSize: fontSizes.heading } });
