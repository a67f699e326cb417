/*
 * Shows how many of the day's calls are made, with a button that counts one more. The dial notice
 * sits inside the card but has an action of its own, so its busy state and messages stay apart
 * from those of the card's buttons.
 */
import { useRouter } from 'expo-router';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { TodayCard } from '@/frame/kit/TodayCard';
import { getCallsService } from '@/services';
import { pl } from '@/text/pl';
import type { CallsView } from './callsState';
import { DialNotice } from './DialNotice';
import { useCallsAction } from './useCallsAction';

const texts = pl.calls;

interface GoalCardProps {
  view: CallsView;
  /** On Today the card leads to the people; on their own screen it corrects the count. */
  isOnToday?: boolean;
}

export function GoalCard({ view: { count, goal }, isOnToday = false }: GoalCardProps) {
  const router = useRouter();
  // Tick and untick share one action: while either is being saved both are busy, so the two can't
  // overlap.
  const { isBusy, message, run } = useCallsAction();
  const service = getCallsService();
  // Reaching the goal is enough: if the goal is 3, counts of 3 and 4 read as enough, and 2 as
  // progress.
  const progress = count >= goal ? texts.enough(count, goal) : texts.progress(count, goal);
  return (
    <TodayCard isLive={!isOnToday} title={progress} titleA11y={texts.cardA11y(count, goal)}>
      <Button primary label={texts.tick} busy={isBusy} onPress={() => run(service.tick)} />
      {isOnToday && <Button label={texts.whom} onPress={() => router.push('/calls')} />}
      {!isOnToday && count > 0 && (
        <Button label={texts.untick} busy={isBusy} onPress={() => run(service.untick)} />
      )}
      <LiveMessage {...message} />
      <DialNotice />
    </TodayCard>
  );
}
