import type { Notifications } from '@/device/notifications.contract';
import { PUSH_CHANNEL } from './pushChannel';
import { isPushId } from './pushKinds';
import { type PushRequest, parseServerMessage } from './pushPayload';

type Decision = (request: PushRequest) => Promise<boolean>;

/** The phone asks from the app's first moment on; who can answer comes a little later. */
let decision: Decision | null = null;

export function setPushPresentDecision(next: Decision | null) {
  decision = next;
}

export const isPushRequest = ({ identifier, content }: PushRequest) =>
  isPushId(identifier) || parseServerMessage(content) !== null;

/** Whether a push message is shown while the app is open. */
export async function decidePushPresentation(request: PushRequest): Promise<boolean> {
  if (!decision) return false;
  return decision(request).catch(() => false);
}

/**
 * The phone neither shows a server's message while the app is open nor asks about it. One with a
 * text is handed back as the app's own notification, about which it does ask.
 */
export function followPushMessages({
  onMessage,
  schedule,
}: Pick<Notifications, 'onMessage' | 'schedule'>): () => void {
  return onMessage(async (request) => {
    const { identifier, content } = request;
    if (!content.title) {
      await decidePushPresentation(request);
      return;
    }
    await schedule({
      identifier,
      title: content.title,
      body: content.body ?? '',
      data: content.data ?? {},
      channelId: PUSH_CHANNEL,
      trigger: { kind: 'now' },
    }).catch(() => undefined);
  });
}
