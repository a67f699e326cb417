/*
 * Hands each call to expo-secure-store without options; a failure reaches the caller as a rejected
 * promise.
 */
import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import type { SecureStore } from './secureStore.contract';

export const secureStore = {
  get: (key) => getItemAsync(key),
  set: (key, value) => setItemAsync(key, value),
  delete: (key) => deleteItemAsync(key),
} satisfies SecureStore;
