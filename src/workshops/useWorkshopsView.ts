/*
 * Adds the workshops of the stored set and the minute's time to the view once it is ready; other
 * states pass through unchanged.
 */
import { usePublicSetView } from '@/frame/storage/publicSet/usePublicSetView';
import { useMinute } from '@/frame/time/useMinute';
import { getWorkshopsService } from '@/services';

/** What both workshop screens start from. */
export function useWorkshopsView() {
  const view = usePublicSetView(getWorkshopsService(), 'workshops');
  const nowMs = useMinute();
  return view.kind === 'ready' ? { ...view, workshops: view.stored.set.workshops, nowMs } : view;
}
