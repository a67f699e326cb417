import type { TextRef } from './text.contract';

export interface ScreenReader {
  isOn(): Promise<boolean>;
  /** Goes on reading from this text, or says its words where that can't be done. */
  moveTo(text: TextRef | null, words: string): void;
}
