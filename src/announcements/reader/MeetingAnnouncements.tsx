/*
 * Puts up to three announcements of one group on a meeting's card, and nothing when the group has
 * none. The outer component checks the module first, so the hooks that fetch announcements run
 * only in the inner one.
 */
import { useRouter } from 'expo-router';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { Section } from '@/frame/kit/Section';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';
import { pl } from '@/text/pl';
import { ofGroup } from '../selection';
import { useAnnouncements } from '../useAnnouncements';
import { AnnouncementRow } from './AnnouncementRow';

const SHOWN = 3;

/** On a meeting's card: what its group has to say. */
export function MeetingAnnouncements({ groupId }: { groupId: number }) {
  return useModuleAvailable('announcements') ? <GroupAnnouncements groupId={groupId} /> : null;
}

function GroupAnnouncements({ groupId }: { groupId: number }) {
  const router = useRouter();
  const { items, isPrivate } = useAnnouncements();
  const all = ofGroup(items, groupId);
  const shown = all.slice(0, SHOWN);
  // Must stay above the early return, as hooks have to run in every render. Only the rows on the
  // card count, not a fourth one left out.
  usePrivateScreen(isPrivate(shown));
  if (shown.length === 0) return null;
  const { meetingSection, more } = pl.announcements;
  return (
    <Section title={meetingSection}>
      {shown.map((announcement) => (
        <AnnouncementRow key={announcement.id} announcement={announcement} />
      ))}
      {all.length > SHOWN && <Button label={more} onPress={() => router.push('/announcements')} />}
    </Section>
  );
}
