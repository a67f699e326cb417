import type {
  BiometricAvailability,
  BiometricOutcome,
  Biometrics,
} from '@/device/biometrics.contract';
import { pl } from '@/text/pl';

export interface BiometricAdapter {
  availability(): Promise<BiometricAvailability>;
  /** Opens the phone's prompt in place of any other; `isCurrent` tells whether it is still wanted. */
  authenticate(purpose: 'unlock' | 'enable', isCurrent: () => boolean): Promise<BiometricOutcome>;
  cancel(): Promise<void>;
}

/** Never fails: whatever goes wrong on the phone becomes an outcome that unlocks nothing. */
export function createBiometricAdapter(phone: Biometrics): BiometricAdapter {
  const cancel = () => phone.cancel().catch(() => undefined);
  return {
    availability: () => phone.availability().catch(() => 'unsupported'),
    async authenticate(purpose, isCurrent) {
      await cancel();
      if (!isCurrent()) return 'cancel';
      const { bioPrompt, bioUseCode, bioPromptCancel } = pl.appLock;
      const cancelLabel = purpose === 'unlock' ? bioUseCode : bioPromptCancel;
      return phone.prompt({ title: bioPrompt, cancelLabel }).catch(() => 'error');
    },
    cancel,
  };
}
