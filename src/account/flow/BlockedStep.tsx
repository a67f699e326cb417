/*
 * Explains a blocked account and offers the way on. With notices, the main button leads to the
 * 'blocked-notices' step; without them, a text stands in its place. Leaving goes through
 * `flow.leaveBlocked` in both cases, not through `onBack`, since `stepBefore` knows no step before
 * this one.
 */
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { FormIntro } from '../codes/FormIntro';
import type { StepProps } from './steps';

/** `hasNotices`: this ticket opens the decisions behind the block. */
export function BlockedStep({ flow, hasNotices }: StepProps & { hasNotices: boolean }) {
  const styles = useThemedStyles(makeFormStyles);
  const { title, body, contact } = pl.account.blocked;
  const { view, reverify } = pl.notices.blocked;
  // Spreading a null message adds no props, so the live message needs no condition around it.
  return (
    <>
      <FormIntro title={title} body={body} />
      <Text style={styles.text}>{contact}</Text>
      {hasNotices ? (
        <Button primary label={view} onPress={() => flow.go('blocked-notices')} />
      ) : (
        <Text style={styles.text}>{reverify}</Text>
      )}
      <LiveMessage {...flow.message} />
      <Button label={pl.account.back} busy={flow.isBusy} onPress={flow.leaveBlocked} />
    </>
  );
}
