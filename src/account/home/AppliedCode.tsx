import { ScrollView } from 'react-native';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';
import { makeStyles } from '../codes/formStyles';
import { RecoveryCodeView } from '../codes/RecoveryCodeView';
import type { PendingCode } from '../pendingCodes';
import { useAction } from '../useAction';

/** After a recovery the account has a new code, which nobody has seen yet. */
export function AppliedCode({ service, code }: { service: AccountService; code: PendingCode }) {
  const styles = useThemedStyles(makeStyles);
  const { isBusy, message, start } = useAction();
  return (
    <ScrollView
      style={styles.screen}
      contentContainerStyle={styles.container}
      keyboardShouldPersistTaps="handled"
    >
      <RecoveryCodeView
        key={code.ref}
        code={code}
        title={pl.account.code.appliedTitle}
        intro={pl.account.code.appliedBody}
        notice={message}
        busy={isBusy}
        onConfirmed={() => start(() => service.acknowledgePendingCode(code.ref))}
      />
    </ScrollView>
  );
}
