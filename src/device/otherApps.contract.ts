export interface ActivityParameters {
  data?: string;
  extra?: Record<string, unknown>;
}

/** Handing the member over to another app. Each but `canOpen` rejects when no app takes it. */
export interface OtherApps {
  canOpen(address: string): Promise<boolean>;
  open(address: string): Promise<void>;
  /** Fails with the code "E_ACTIVITY_ALREADY_STARTED" while an earlier one is still opening. */
  startActivity(action: string, parameters: ActivityParameters): Promise<void>;
  shareText(text: string, title?: string): Promise<void>;
}
