export interface CallEvent {
  /** Of the telephone line; "unknown" without the permission to read it. */
  line: 'idle' | 'ringing' | 'offhook' | 'unknown';
  /** A call in a messenger is on. */
  messenger: boolean;
  permission: 'granted' | 'denied';
  /** Grows with each event. */
  mono: number;
}

/** What the phone shows for as long as the app works in the background. */
export interface OngoingTexts {
  title: string;
  body: string;
  /** For a locked phone. */
  publicTitle: string;
  publicBody: string;
  channelName: string;
}

/** Whether somebody is on the phone, but never with whom. Without the module nothing is known. */
export interface CallState {
  isPresent(): boolean;
  /** The first event comes at once, and then one with every change. */
  startWatching(): Promise<void>;
  stopWatching(): Promise<void>;
  onChange(listener: (event: CallEvent) => void): () => void;
  /** Keeps the app at work while it is in the background; rejects when the phone doesn't allow it. */
  startService(texts: OngoingTexts): Promise<void>;
  updateService(texts: OngoingTexts): Promise<void>;
  stopService(): Promise<void>;
  /** To read the telephone line. */
  hasPermission(): Promise<boolean>;
  requestPermission(): Promise<boolean>;
}
