/*
 * Shows a warning that the reminders could not be loaded, with a button that calls `onRetry`.
 */
import { Button } from '@/frame/kit/Button';
import { WarningCard } from '@/frame/kit/WarningCard';
import { pl } from '@/text/pl';

export function LoadFailed({ onRetry }: { onRetry: () => void }) {
  return (
    <WarningCard text={pl.reminders.loadFailed}>
      <Button label={pl.reminders.retry} onPress={onRetry} />
    </WarningCard>
  );
}
