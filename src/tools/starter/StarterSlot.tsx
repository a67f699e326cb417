/*
 * Shows an invitation card that leads to the starter set or puts it off. The outer component
 * checks that reminders are available before the inner one mounts, so the stored set is not read
 * from here without them.
 */
import { useRouter } from 'expo-router';
import { View } from 'react-native';
import { showAlert } from '@/frame/kit/alerts';
import { Button } from '@/frame/kit/Button';
import { cardButtons, TodayCard } from '@/frame/kit/TodayCard';
import { useAction } from '@/frame/kit/useAction';
import { errorText } from '@/reminders/errorText';
import { useRemindersAvailable } from '@/reminders/useRemindersAvailable';
import { getRemindersEngine } from '@/services';
import { pl } from '@/text/pl';
import { useStarterRead } from './useStarterRead';

const texts = pl.starter.card;

export function StarterSlot() {
  return useRemindersAvailable() ? <Invitation /> : null;
}

/** Stays until the member has set up the starter set or put it off. */
function Invitation() {
  const router = useRouter();
  const { value: stored, hasFailed } = useStarterRead();
  const { isBusy, run } = useAction();
  // Stays hidden while loading too, since the wizard is then undefined and not 'new'.
  if (hasFailed || stored?.wizard !== 'new') return null;

  // Nothing here hides the card after a success; it goes when the read gives another wizard state.
  const dismiss = async () => {
    const { saved, reason = 'error' } = await getRemindersEngine().dismissStarter();
    if (!saved) showAlert(errorText(reason));
  };
  return (
    <TodayCard title={texts.text}>
      <View style={cardButtons}>
        <Button primary label={texts.set} onPress={() => router.push('/start')} />
        <Button label={texts.later} busy={isBusy} onPress={() => run(dismiss)} />
      </View>
    </TodayCard>
  );
}
