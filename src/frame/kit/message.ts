/** One line about what happened or is happening, for `<LiveMessage {...message} />`. */
export interface Message {
  text: string;
  kind: 'info' | 'success' | 'error';
}

export const info = (text: string): Message => ({ text, kind: 'info' });
export const success = (text: string): Message => ({ text, kind: 'success' });
export const error = (text: string): Message => ({ text, kind: 'error' });
