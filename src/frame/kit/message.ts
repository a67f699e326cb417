/** One line about what happened or is happening, for `<LiveMessage {...message} />`. */
export interface Message {
  text: string;
  /** What is in progress passes by itself; all others are results. */
  kind: 'progress' | 'info' | 'success' | 'error';
}

export const progress = (text: string): Message => ({ text, kind: 'progress' });
export const info = (text: string): Message => ({ text, kind: 'info' });
export const success = (text: string): Message => ({ text, kind: 'success' });
export const error = (text: string): Message => ({ text, kind: 'error' });
