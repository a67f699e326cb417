export type NotificationPermission = 'granted' | 'undetermined' | 'denied';

interface NotificationContent {
  title: string | null;
  body: string | null;
  data: Record<string, unknown> | null;
  categoryIdentifier: string | null;
}

export interface NotificationRequest {
  identifier: string;
  /** Null when the phone doesn't tell it. */
  trigger: { channelId: string | null } | null;
  content: NotificationContent;
}

/** A notification that has arrived. */
export interface DeliveredNotification {
  /** When, in epoch milliseconds. */
  date: number;
  request: NotificationRequest;
}

/** A tap on a notification or on one of its buttons. */
export interface NotificationResponse {
  /** The button's identifier, or the phone's own for a tap on the notification itself. */
  actionIdentifier: string;
  notification: DeliveredNotification;
}

/** Repeating ones follow the phone's clock. Weekdays go from Sunday 1 to Saturday 7. */
export type NotificationTrigger =
  | { kind: 'now' }
  | { kind: 'date'; atMs: number }
  | { kind: 'daily'; hour: number; minute: number }
  | { kind: 'weekly'; weekday: number; hour: number; minute: number };

export interface ScheduledNotification {
  identifier: string;
  title: string;
  body: string;
  data: Record<string, unknown>;
  categoryIdentifier?: string;
  channelId: string;
  trigger: NotificationTrigger;
}

/** Without a badge; a locked screen shows it as the member has set for private ones. */
interface NotificationChannel {
  id: string;
  name: string;
  /** Also comes up over whatever is on the screen. */
  isUrgent?: boolean;
}

export interface NotificationAction {
  identifier: string;
  title: string;
  opensApp: boolean;
}

/**
 * The phone's notifications. Each operation fails when the phone does; one that gets no answer from
 * it fails after a while.
 */
export interface Notifications {
  scheduledIds(): Promise<string[]>;
  /** Replaces what is scheduled under the same identifier. It may ring some minutes late. */
  schedule(notification: ScheduledNotification): Promise<void>;
  cancel(identifier: string): Promise<void>;
  /** All that the app has on display. */
  presented(): Promise<DeliveredNotification[]>;
  dismiss(identifier: string): Promise<void>;
  setChannel(channel: NotificationChannel): Promise<void>;
  setCategory(identifier: string, actions: NotificationAction[]): Promise<void>;
  permission(): Promise<NotificationPermission>;
  /** Shows the phone's question when it may. */
  requestPermission(): Promise<NotificationPermission>;

  /** Decides about each notification that arrives while the app is open; must answer within 3 s. */
  setForegroundDecision(shouldShow: (request: NotificationRequest) => Promise<boolean>): void;
  /** Messages of the server that arrive while the app is open. The phone shows none of them itself. */
  onMessage(listener: (message: NotificationRequest) => void): () => void;

  /** The response that started the app; also the latest one since, until it is cleared. */
  lastResponse(): NotificationResponse | null;
  clearLastResponse(): void;
  onResponse(listener: (response: NotificationResponse) => void): () => void;

  /**
   * The work for messages of the server and for buttons that don't open the app. The phone may start
   * the app for nothing else, so the task is defined when the app's files load.
   */
  defineTask(name: string, work: (payload: unknown) => Promise<void>): void;
  registerTask(name: string): Promise<void>;
}
