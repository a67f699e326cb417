/** The installed app and the phone it runs on. */
export interface Installation {
  /** The version name that the phone reports, else that of the build; null when neither is known. */
  appVersion(): string | null;
  /** On Android the API level. */
  osVersion(): string | null;
  /** The server's address as this build has it; null without one. */
  serverAddress(): string | null;
}
