/*
 * Offers two ways on: clearing the phone, with the outcome told in an alert, or keeping the data,
 * which just dismisses the question. Both buttons share one action and are busy while the clearing
 * runs.
 */
import { View } from 'react-native';
import { Text } from '@/device/text';
import { showAlert } from '@/frame/kit/alerts';
import { Button } from '@/frame/kit/Button';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LiveMessage } from '@/frame/kit/LiveMessage';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { useAction } from '@/frame/kit/useAction';
import { getPhoneClear } from '@/services';
import { pl } from '@/text/pl';
import type { AccountService } from '../AccountService';

interface DeletedQuestionProps {
  service: AccountService;
  /** Private contacts of the deleted account are still on the phone. */
  contactsLeft: boolean;
}

/** After an account's deletion: what shall become of the data on this phone? */
export function DeletedQuestion({ service, contactsLeft }: DeletedQuestionProps) {
  const styles = useThemedStyles(makeFormStyles);
  const { isBusy, message, run } = useAction();
  const texts = pl.account.deletion.askClear;

  const clear = async () => {
    // The outcome is a plain value rather than an exception, and each of its three values picks a
    // text of its own: 'unfinished', for example, gives clearFailed, while 'failed' gives the text
    // kept with the reminders.
    const outcome = await getPhoneClear().run();
    // An alert does not depend on this card, so it can be read even if the card has gone by the
    // time the clearing ends.
    showAlert(
      { done: texts.cleared, unfinished: texts.clearFailed, failed: pl.reminders.clear.failed }[
        outcome
      ],
    );
  };
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" accessibilityLiveRegion="polite" style={styles.heading}>
        {texts.title}
      </Text>
      <Text style={styles.text}>{contactsLeft ? texts.bodyContactsLeft : texts.body}</Text>
      <LiveMessage {...message} />
      <Button primary label={texts.clear} busy={isBusy} onPress={() => run(clear)} />
      <Button label={texts.keep} busy={isBusy} onPress={() => service.dismissDeleted()} />
    </View>
  );
}
