/*
 * Shows the sponsor permission from the service's snapshot and lets the member resign after a
 * confirmation. Mounting asks the service for a refresh; the row then follows the snapshot.
 */
import { useEffect } from 'react';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { confirmAction } from '@/frame/kit/confirmAction';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { success } from '@/frame/kit/message';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getSponsorshipService } from '@/services';
import { pl } from '@/text/pl';
import { failureText } from './sponsorshipFailure';

const { roles: texts } = pl.sponsorship;

/** Among the member's roles: that they may sponsor, and a way to give that up. */
export function SponsorRoleRow() {
  // The check stands outside `Permission`, so with the module off its hooks don't run and nothing
  // is fetched.
  return useModuleAvailable('sponsorship') ? <Permission /> : null;
}

function Permission() {
  const service = getSponsorshipService();
  const styles = useThemedStyles(makeFormStyles);
  const permission = useSnapshot(service)?.permission;
  const { isBusy, message, say, run } = useAction();

  useEffect(() => {
    service.refresh();
  }, [service]);

  const resign = () =>
    run(async () => {
      // Saying no ends the action before any request and leaves no message.
      if (!(await confirmAction(texts.resignTitle, texts.resignBody, texts.resignYes))) return;
      const result = await service.resign();
      say(result.kind === 'ok' ? success(texts.resigned) : failureText(result.reason));
    });

  // The message stands outside the condition: resigning clears the permission, and the news of
  // success would otherwise vanish along with the button.
  return (
    <>
      {permission && (
        <>
          <Text style={styles.text}>{texts.line(permission.group?.name ?? null)}</Text>
          <Button label={texts.resign} busy={isBusy} onPress={resign} />
        </>
      )}
      <LiveMessage {...message} />
    </>
  );
}
