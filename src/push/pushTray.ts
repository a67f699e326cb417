import type { Notifications } from '@/device/notifications.contract';
import { isPushId } from './pushKinds';
import { isValidFor, type LocalAudience, type PushPayload, parsePayload } from './pushPayload';

export type Tray = Pick<Notifications, 'presented' | 'dismiss'>;

/** Looks at push notifications only. What can't be dismissed stays. */
async function dismissThose(tray: Tray, isUnwanted: (payload: PushPayload | null) => boolean) {
  const shown = await tray.presented().catch(() => []);
  const unwanted = shown.filter(
    ({ request: { identifier, content } }) =>
      isPushId(identifier) && isUnwanted(parsePayload(content, identifier)),
  );
  for (const { request } of unwanted) {
    await tray.dismiss(request.identifier).catch(() => undefined);
  }
}

/** Removes what is no longer meant for this phone or no longer true. */
export const cleanTray = (tray: Tray, audience: LocalAudience, now: number) =>
  dismissThose(tray, (payload) => !isValidFor(payload, audience, now));

export const dismissAccountPush = (tray: Tray) =>
  dismissThose(tray, (payload) => payload?.kind !== 'meetings_changed');

export const dismissMeetingsPush = (tray: Tray) =>
  dismissThose(tray, (payload) => payload?.kind === 'meetings_changed');

export const dismissAllPush = (tray: Tray) => dismissThose(tray, () => true);
