/*
 * Shows a button to the member's own announcements once it is known that there are some. The
 * request is made only while the module is available.
 */
import { useRouter } from 'expo-router';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { getAnnouncementsService } from '@/services';
import { pl } from '@/text/pl';
import { MINE_HREF } from '../addresses';

/** On the account's home, for whoever has published something. */
export function MyAnnouncementsEntry() {
  return useModuleAvailable('announcements') ? <Entry /> : null;
}

function Entry() {
  const router = useRouter();
  const { state, failure } = useFocusLoad(getAnnouncementsService().mine);
  // Draws nothing while loading, after a failure or for an empty list, so the account's home shows
  // no error for something optional.
  if (state.kind !== 'ready' || failure || state.data.length === 0) return null;
  return <Button label={pl.announcements.admin.mineEntry} onPress={() => router.push(MINE_HREF)} />;
}
