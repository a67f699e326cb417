import { Alert } from 'react-native';
import type { ShowPlatformAlert } from './alert.contract';

export const showPlatformAlert: ShowPlatformAlert = (title, message, buttons, options) => {
  Alert.alert(title, message, buttons, options);
  options?.onShow?.();
};
