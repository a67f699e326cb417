import type { SecureStore } from '@/device/secureStore.contract';

/** What the phone's keystore holds in a test. */
export const keystore = new Map<string, string>();

export const secureStore: SecureStore = {
  get: async (key) => keystore.get(key) ?? null,
  set: async (key, value) => {
    keystore.set(key, value);
  },
  delete: async (key) => {
    keystore.delete(key);
  },
};
