export interface AlertButton {
  text: string;
  style?: 'cancel' | 'destructive';
  onPress?: () => void;
}

export interface AlertOptions {
  /** The member may close the alert without choosing a button. */
  cancelable?: boolean;
  /** Called when they did. */
  onDismiss?: () => void;
  /** Called when the alert appears, which may be after others that came first. */
  onShow?: () => void;
  /** For so long after it has appeared, nothing closes it where the phone allows that. */
  idleMs?: number;
}

/** The phone's own dialog, with one "OK" button when none is given and three at most. */
export type ShowPlatformAlert = (
  title: string,
  message?: string,
  buttons?: AlertButton[],
  options?: AlertOptions,
) => void;
