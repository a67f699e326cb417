/*
 * Shows a dialog in place of the phone's biometric prompt, with one button for each outcome.
 * Pressing a button, dismissing the dialog and calling cancel() all lead to the same answer
 * function, which closes the dialog and settles the promise.
 */
import type { BiometricOutcome, Biometrics } from './biometrics.contract';
import { phoneControls } from './phone/controls';
import { openPhoneDialog } from './phone/dialog';

const ANSWERS: { text: string; outcome: BiometricOutcome }[] = [
  { text: 'Rozpoznano', outcome: 'ok' },
  { text: 'Nie rozpoznano', outcome: 'failed' },
  { text: 'Zbyt wiele prób', outcome: 'lockout' },
  { text: 'Czytnik niedostępny', outcome: 'unavailable' },
  { text: 'Błąd czytnika', outcome: 'error' },
];

/**
 * Set while a prompt waits for its answer. cancel() reaches the dialog through it and does nothing
 * when it is null.
 */
let answerPrompt: ((outcome: BiometricOutcome) => void) | null = null;

/** A browser reads no fingerprints: whoever tries the app picks what the reader would say. */
export const biometrics = {
  availability: async () => phoneControls().biometrics,
  prompt: ({ title, cancelLabel }) =>
    new Promise((resolve) => {
      // May run only after openPhoneDialog has returned, since close has no value until then.
      const answer = (outcome: BiometricOutcome) => {
        answerPrompt = null;
        close();
        resolve(outcome);
      };
      const close = openPhoneDialog({
        title,
        message: 'Przyłóż palec do czytnika albo spójrz na telefon.',
        buttons: [
          ...ANSWERS.map(({ text, outcome }) => ({ text, onPress: () => answer(outcome) })),
          { text: cancelLabel, style: 'cancel', onPress: () => answer('cancel') },
        ],
        onCancel: () => answer('cancel'),
      });
      answerPrompt = answer;
    }),
  cancel: async () => answerPrompt?.('cancel'),
} satisfies Biometrics;
