import type { Installation } from './installation.contract';
import { phoneControls } from './phone/controls';

export const installation = {
  appVersion: () => phoneControls().appVersion,
  osVersion: () => phoneControls().osVersion,
  // The local server answers the app and its API from one address.
  serverAddress: () => (phoneControls().hasServer ? window.location.origin : null),
} satisfies Installation;
