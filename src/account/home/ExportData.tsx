/*
 * Fetches the member's data with the PIN and passes it on as JSON text through the phone's
 * sharing. A completed share leads back home; a failed one leaves the prompt open with a message.
 */
import { isBlocking } from '@/applock/lockMachine';
import { clock } from '@/device/clock';
import { otherApps } from '@/device/otherApps';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useNewest } from '@/frame/kit/useNewest';
import { getAppLockService } from '@/services';
import { pl } from '@/text/pl';
import { PinStep } from './PinStep';
import type { StepProps } from './steps';

/** Hands the member's data on the server to another app of their choice. */
export function ExportData({ service, action, onBack }: StepProps) {
  const styles = useThemedStyles(makeFormStyles);
  const texts = pl.account.export;
  const begin = useNewest();

  const exportData = async (pin: string) => {
    const isWanted = begin();
    const answer = await service.exportData(pin);
    // An export that is no longer wanted ends here, with neither a share nor a message.
    if (!isWanted()) return null;
    if (answer.kind !== 'exported') return answer;
    // The phone would open its list of apps over the lock.
    if (isBlocking(getAppLockService().getSnapshot().status)) {
      action.say(texts.failed);
      return null;
    }
    // The first ten characters of the ISO form are the year, month and day, in UTC.
    const today = new Date(clock.now()).toISOString().slice(0, 10);
    // Both handlers go into one then, so the failure text stands for a failed share and not for an
    // error thrown by onBack.
    await otherApps
      .shareText(answer.json, texts.fileName(today))
      .then(onBack, () => action.say(texts.failed));
    return null;
  };
  return (
    <PinStep
      title={texts.title}
      body={texts.pinPrompt}
      action={action}
      submit={texts.submit}
      onPin={exportData}
      onCancel={onBack}
    >
      <Text style={styles.small}>{texts.phoneNote}</Text>
    </PinStep>
  );
}
