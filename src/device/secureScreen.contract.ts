/** What the phone may show of the app's window outside the app. */
export interface SecureScreen {
  /** Keeps the window out of screenshots, recordings and the list of recent apps. */
  setSecure(on: boolean): Promise<void>;
  /** Empties only the preview in the list of recent apps; false where the phone can't do that. */
  setRecentsHidden(on: boolean): Promise<boolean>;
}
