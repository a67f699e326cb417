/*
 * Wraps the device token of expo-notifications: both a read and a change hand over only its
 * `data`, and the function that `onChange` returns ends the subscription.
 */
import { addPushTokenListener, getDevicePushTokenAsync } from 'expo-notifications';
import type { PushToken } from './pushToken.contract';

export const pushToken = {
  read: async () => (await getDevicePushTokenAsync()).data,
  onChange: (listener) => {
    const subscription = addPushTokenListener(({ data }) => listener(data));
    return () => subscription.remove();
  },
} satisfies PushToken;
