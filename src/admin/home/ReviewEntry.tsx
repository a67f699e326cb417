import { useRouter } from 'expo-router';
import { useFocusLoad } from '@/admin/kit/useFocusLoad';
import { Button } from '@/frame/kit/Button';
import { getMeetingPanelService } from '@/services';
import { pl } from '@/text/pl';

const loadPending = () => getMeetingPanelService().reviewProposals('pending');

/** Tells how many proposals wait for a decision, as far as the first page shows. */
export function ReviewEntry() {
  const router = useRouter();
  const { state, failure } = useFocusLoad(loadPending);
  const page = state.kind === 'ready' && !failure ? state.data : null;
  const { review } = pl.meetingPanel.home;
  return (
    <Button
      label={page ? review(page.results.length, page.next_before !== null) : review(null)}
      onPress={() => router.push('/account/admin/proposals/review')}
    />
  );
}
