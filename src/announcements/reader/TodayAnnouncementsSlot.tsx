/*
 * Shows a few current announcements from the public set, with a button to the full list. Merging
 * with an empty feed drops those expired or still to come and sorts the rest. Then
 * todayAnnouncements keeps the relevant ones that are pinned or began within the last seven days,
 * three at most.
 */
import { useRouter } from 'expo-router';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { Section } from '@/frame/kit/Section';
import { useMinute } from '@/frame/time/useMinute';
import { pl } from '@/text/pl';
import { mergeAnnouncements, todayAnnouncements } from '../selection';
import { useMyMeetings } from '../useMyMeetings';
import { usePublicAnnouncements } from '../usePublicAnnouncements';
import { AnnouncementRow } from './AnnouncementRow';

const texts = pl.announcements.today;

export function TodayAnnouncementsSlot() {
  return useModuleAvailable('announcements') ? <TodayAnnouncements /> : null;
}

/** Anybody may glance at this screen, so it shows only what is meant for everybody. */
function TodayAnnouncements() {
  const router = useRouter();
  const { items } = usePublicAnnouncements();
  const now = useMinute();
  const mine = useMyMeetings();
  const current = mergeAnnouncements(items, [], now);
  const shown = todayAnnouncements(current, mine, now);
  // The button goes too: five current announcements that are all old or irrelevant leave no
  // section at all.
  if (shown.length === 0) return null;
  return (
    <Section title={texts.title}>
      {shown.map((announcement) => (
        <AnnouncementRow key={announcement.id} announcement={announcement} />
      ))}
      <Button label={texts.all(current.length)} onPress={() => router.push('/announcements')} />
    </Section>
  );
}
