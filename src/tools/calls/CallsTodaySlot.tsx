import { useRouter } from 'expo-router';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { TodayCard } from '@/frame/today/TodayCard';
import { getCallsService } from '@/services';
import { pl } from '@/text/pl';
import { DialNotice } from './DialNotice';
import { progressText } from './progressText';
import { useCalls } from './useCalls';
import { useCallsAction } from './useCallsAction';

const texts = pl.calls;

export function CallsTodaySlot() {
  return useModuleAvailable('calls') ? <CallsGoal /> : null;
}

function CallsGoal() {
  const router = useRouter();
  const { value: view } = useCalls();
  const { isBusy, message, run } = useCallsAction();
  if (!view?.enabled) return null;
  return (
    <TodayCard title={progressText(view)} titleA11y={texts.cardA11y(view.count, view.goal)}>
      <Button
        primary
        label={texts.tick}
        busy={isBusy}
        onPress={() => run(getCallsService().tick)}
      />
      <Button label={texts.whom} onPress={() => router.push('/calls')} />
      <LiveMessage {...message} />
      <DialNotice />
    </TodayCard>
  );
}
