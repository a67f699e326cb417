import { pl } from '@/text/pl';
import { showAlert } from './alerts';

const { cancel } = pl.common;

/** Asks before something that can't be taken back; closing the question counts as a no. */
export function confirmAction(title: string, body: string, confirm: string): Promise<boolean> {
  return new Promise((resolve) => {
    showAlert(
      title,
      body,
      [
        { text: cancel, style: 'cancel', onPress: () => resolve(false) },
        { text: confirm, style: 'destructive', onPress: () => resolve(true) },
      ],
      { cancelable: true, onDismiss: () => resolve(false) },
    );
  });
}
