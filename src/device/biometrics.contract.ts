export type BiometricAvailability = 'available' | 'notEnrolled' | 'unsupported';

export type BiometricOutcome = 'ok' | 'cancel' | 'lockout' | 'unavailable' | 'failed' | 'error';

interface BiometricPrompt {
  title: string;
  cancelLabel: string;
}

/** The phone's fingerprint or face recognition, strong ones only; its code is no way around them. */
export interface Biometrics {
  availability(): Promise<BiometricAvailability>;
  prompt(texts: BiometricPrompt): Promise<BiometricOutcome>;
  /** Ends the open prompt, if there is one, with "cancel". */
  cancel(): Promise<void>;
}
