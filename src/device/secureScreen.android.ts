import { requireOptionalNativeModule } from 'expo';
import { allowScreenCaptureAsync, preventScreenCaptureAsync } from 'expo-screen-capture';
import type { SecureScreen } from './secureScreen.contract';

interface SecureScreenModule {
  setSecure(on: boolean): Promise<unknown>;
  setRecentsHidden?(on: boolean): Promise<boolean>;
}

let found: SecureScreenModule | null | undefined;

function nativeModule() {
  if (found === undefined) found = requireOptionalNativeModule<SecureScreenModule>('SecureScreen');
  return found;
}

export const secureScreen = {
  setSecure: async (on) => {
    const phone = nativeModule();
    if (phone) await phone.setSecure(on);
    // Builds without the app's own module get the same protection from the library's.
    else if (on) await preventScreenCaptureAsync();
    else await allowScreenCaptureAsync();
  },
  setRecentsHidden: async (on) => (await nativeModule()?.setRecentsHidden?.(on)) === true,
} satisfies SecureScreen;
