/*
 * Turns a phone dialog into a promise of yes or no. Each way out closes the dialog first, as it
 * doesn't close by itself.
 */
import { openPhoneDialog } from './dialog';

/** The phone's own question; closing it is a refusal. */
export function askPermission(title: string): Promise<boolean> {
  return new Promise((resolve) => {
    const answer = (isAllowed: boolean) => () => {
      close();
      resolve(isAllowed);
    };
    const close = openPhoneDialog({
      title,
      buttons: [
        { text: 'Nie zezwalaj', style: 'cancel', onPress: answer(false) },
        { text: 'Zezwól', onPress: answer(true) },
      ],
      onCancel: answer(false),
    });
  });
}
