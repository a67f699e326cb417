/** What the app last asked the phone to hide of its window, for the page that shows the phone. */
interface SecureWindow {
  /** Out of screenshots, recordings and the list of recent apps. */
  isSecure: boolean;
  /** Only its preview in the list of recent apps is empty. */
  isRecentsHidden: boolean;
}

export const SECURE_WINDOW_KEY = 'phone:secureWindow';

const NEW_WINDOW: SecureWindow = { isSecure: false, isRecentsHidden: false };

export function secureWindow(): SecureWindow {
  const stored = localStorage.getItem(SECURE_WINDOW_KEY);
  return stored ? JSON.parse(stored) : NEW_WINDOW;
}

export function changeSecureWindow(changes: Partial<SecureWindow>) {
  localStorage.setItem(SECURE_WINDOW_KEY, JSON.stringify({ ...secureWindow(), ...changes }));
}

/** A started app has a new window, of which nothing is hidden yet. */
export function openSecureWindow() {
  localStorage.removeItem(SECURE_WINDOW_KEY);
}
