/*
 * Reads the stored starter set and hands it to the form once it is there. Until then the screen is
 * empty, or offers a retry if the read failed.
 */
import { Button } from '@/frame/kit/Button';
import { FormScreen } from '@/frame/kit/FormScreen';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useRemindersAvailable } from '@/reminders/useRemindersAvailable';
import { pl } from '@/text/pl';
import { StarterForm } from './StarterForm';
import { visibleItems } from './starterForm';
import { useStarterAvailability, useStarterRead } from './useStarterRead';

export function StarterScreen() {
  const { value: stored, hasFailed, reload } = useStarterRead();
  const visible = visibleItems(useStarterAvailability());
  if (!useRemindersAvailable()) return null;
  // A value wins over hasFailed, so the failure notice appears only while there is nothing to
  // edit.
  if (stored) return <StarterForm found={stored} visible={visible} />;
  return (
    <FormScreen>
      {hasFailed && (
        <>
          <LiveMessage text={pl.starter.loadFailed} />
          <Button label={pl.starter.retry} onPress={reload} />
        </>
      )}
    </FormScreen>
  );
}
