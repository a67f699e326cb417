/*
 * Passes both settings of the window to an optional native module, looked up at the first call.
 * Where it is absent, `setSecure` does nothing and `setRecentsHidden` answers false.
 */
import { requireOptionalNativeModule } from 'expo';
import type { SecureScreen } from './secureScreen.contract';

/** In modules/secure-screen. */
interface SecureScreenModule {
  setSecure(on: boolean): Promise<void>;
  setRecentsHidden(on: boolean): Promise<boolean>;
}

/**
 * Undefined before the first lookup, null after one that found nothing, so the search is not
 * repeated.
 */
let found: SecureScreenModule | null | undefined;

function nativeModule() {
  if (found === undefined) found = requireOptionalNativeModule<SecureScreenModule>('SecureScreen');
  return found;
}

export const secureScreen = {
  setSecure: async (on) => nativeModule()?.setSecure(on),
  // An absent module gives undefined here, which the comparison turns into false.
  setRecentsHidden: async (on) => (await nativeModule()?.setRecentsHidden(on)) === true,
} satisfies SecureScreen;
