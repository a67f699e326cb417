import { failWhen } from './phone/controls';
import type { SecureStore } from './secureStore.contract';

const PREFIX = 'secure:';

/** A browser has no keystore: this is clear text, and only ever a stand-in for trying the app. */
export const secureStore = {
  get: async (key) => {
    failWhen('secureRead');
    return localStorage.getItem(PREFIX + key);
  },
  set: async (key, value) => {
    failWhen('secureWrite');
    localStorage.setItem(PREFIX + key, value);
  },
  delete: async (key) => {
    failWhen('secureDelete');
    localStorage.removeItem(PREFIX + key);
  },
} satisfies SecureStore;
