/*
 * Finds and removes push notifications that the phone shows at present. Each exported function
 * picks them by a test on their payload, after those without a push identifier are left out.
 * Failures of the phone are swallowed, so callers get no error.
 */
import type { Notifications } from '@/device/notifications.contract';
import { isPushId } from './pushKinds';
import { isValidFor, type LocalAudience, type PushPayload, parsePayload } from './pushPayload';

export type Tray = Pick<Notifications, 'presented' | 'dismiss'>;

/**
 * Null stands for a push notification whose record can't be read or names another one; each test
 * has to decide about it.
 */
type Which = (payload: PushPayload | null) => boolean;

/** Looks at push notifications only. */
async function shownThose(tray: Tray, isSought: Which): Promise<string[]> {
  // A tray that can't be read counts as empty.
  const shown = await tray.presented().catch(() => []);
  return shown
    .map(({ request }) => request)
    .filter(
      ({ identifier, content }) =>
        isPushId(identifier) && isSought(parsePayload(content, identifier)),
    )
    .map(({ identifier }) => identifier);
}

/** What can't be dismissed stays. */
async function dismissThose(tray: Tray, isUnwanted: Which) {
  for (const identifier of await shownThose(tray, isUnwanted)) {
    await tray.dismiss(identifier).catch(() => undefined);
  }
}

const isAboutMeetings: Which = (payload) => payload?.kind === 'meetings_changed';

export const showsMeetingsPush = async (tray: Tray): Promise<boolean> =>
  (await shownThose(tray, isAboutMeetings)).length > 0;

/** Removes what is no longer meant for this phone or no longer true. */
export const cleanTray = (tray: Tray, audience: LocalAudience, now: number) =>
  dismissThose(tray, (payload) => !isValidFor(payload, audience, now));

/**
 * Unreadable ones go too, as null is not about meetings; dismissMeetingsPush leaves them.
 */
export const dismissAccountPush = (tray: Tray) =>
  dismissThose(tray, (payload) => payload?.kind !== 'meetings_changed');

export const dismissMeetingsPush = (tray: Tray) => dismissThose(tray, isAboutMeetings);

export const dismissAllPush = (tray: Tray) => dismissThose(tray, () => true);
