import { failWhen } from './phone/controls';
import { secureRecord } from './phone/secureRecord';
import type { SecureStore } from './secureStore.contract';

/** A browser has no keystore: this is clear text, and only ever a stand-in for trying the app. */
export const secureStore = {
  get: async (key) => {
    failWhen('secureRead');
    return localStorage.getItem(secureRecord(key));
  },
  set: async (key, value) => {
    failWhen('secureWrite');
    localStorage.setItem(secureRecord(key), value);
  },
  delete: async (key) => {
    failWhen('secureDelete');
    localStorage.removeItem(secureRecord(key));
  },
} satisfies SecureStore;
