/*
 * Asks the phone's strong biometrics through expo-local-authentication and translates its answers
 * into the contract's outcomes. Each method gets the library from load() first; in a build without
 * the native module they give "unsupported", "unavailable" or do nothing, instead of failing.
 */
import { requireOptionalNativeModule } from 'expo';
import type { LocalAuthenticationError, SecurityLevel } from 'expo-local-authentication';
import type { BiometricOutcome, Biometrics } from './biometrics.contract';

/**
 * Written out as a number because the import above is of types only: taking the value from the
 * enum would load the library together with this file.
 */
const STRONG: SecurityLevel.BIOMETRIC_STRONG = 3;

/**
 * Codes left out here become "error" in prompt().
 */
const OUTCOMES: Partial<Record<LocalAuthenticationError, BiometricOutcome>> = {
  user_cancel: 'cancel',
  system_cancel: 'cancel',
  user_fallback: 'cancel',
  lockout: 'lockout',
  not_enrolled: 'unavailable',
  not_available: 'unavailable',
  passcode_not_set: 'unavailable',
  authentication_failed: 'failed',
};

/** Loaded on first use. To load it in a build without its native half would end the app. */
async function load() {
  if (!requireOptionalNativeModule('ExpoLocalAuthentication')) return null;
  return import('expo-local-authentication');
}

export const biometrics = {
  availability: async () => {
    const phone = await load();
    if (!phone || !(await phone.hasHardwareAsync())) return 'unsupported';
    // The levels are ordered, so a phone with only a PIN or a weak face recognition compares below
    // STRONG and counts as notEnrolled.
    return (await phone.getEnrolledLevelAsync()) >= STRONG ? 'available' : 'notEnrolled';
  },
  prompt: async ({ title, cancelLabel }) => {
    const phone = await load();
    if (!phone) return 'unavailable';
    const answer = await phone.authenticateAsync({
      promptMessage: title,
      cancelLabel,
      disableDeviceFallback: true,
      biometricsSecurityLevel: 'strong',
      requireConfirmation: true,
    });
    return answer.success ? 'ok' : (OUTCOMES[answer.error] ?? 'error');
  },
  cancel: async () => {
    await (await load())?.cancelAuthenticate();
  },
} satisfies Biometrics;
