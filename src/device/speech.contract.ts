export type SpeechEventName = 'onChunkStart' | 'onDone' | 'onError' | 'onInterrupted';

/**
 * The phone's speech engine with its Polish voice, by a native module that a build may lack. What
 * the module answers and reports comes in its own words, unchecked.
 */
export interface Speech {
  isPresent(): boolean;
  /** What could speak Polish: `engine`, `voice`, `online`. */
  status(): Promise<unknown>;
  /**
   * Speaks the chunks from `index` to the last, in place of whatever is being spoken. Answers the
   * number of this run, which all its events carry; some may come before the answer.
   */
  speak(chunks: string[], index: number, rate: number): Promise<unknown>;
  stop(): Promise<unknown>;
  /** Opens the phone's settings for speech; true when they opened. */
  openVoiceSettings(): Promise<unknown>;
  subscribe(event: SpeechEventName, handler: (payload: unknown) => void): void;
}
