import { appState } from '@/device/appState';
import { clock } from '@/device/clock';
import { notifications } from '@/device/notifications';
import { pl } from '@/text/pl';
import { mayHideUnseen, type SeenMark, seenAfter, unseenChanges } from './meetingChanges';
import { type ChangesFetchResult, fetchMeetingChanges } from './pushApi';
import { PUSH_CHANNEL } from './pushChannel';
import { pushIdOf } from './pushKinds';
import { meetingsRecord, type PushPayload, parseTaskMessage } from './pushPayload';
import { createDeviceStore, createPushStore, type DevicePushStore } from './pushStores';
import { dismissMeetingsPush } from './pushTray';

const MEETINGS_TTL_MS = 86_400_000;
const LOOKS_FOR_SHOWN = 20;

/**
 * Deals with a message that arrives while the app is not open. The phone may have started the app
 * for nothing else, so this uses nothing that the open app has made. It never fails.
 */
export async function runPushBackground(taskData: unknown): Promise<void> {
  const message = parseTaskMessage(taskData);
  if (!message || appState.current() === 'active') return;
  try {
    if (message.type === 'revoke') await notifications.dismiss(pushIdOf(message.eventId));
    else if (message.payload.kind === 'meetings_changed') await checkMeetings(message.payload);
    else await dismissUnlessOwn(message.payload);
  } catch {
    // The next message, or the open app, finds the phone as it was.
  }
}

/** The phone shows account messages by itself, also those for someone who has signed out offline. */
async function dismissUnlessOwn({ eventId, audience }: PushPayload) {
  const registration = await createPushStore().load();
  if (registration?.id === audience) return;
  const identifier = pushIdOf(eventId);
  // It may be on its way to the display still.
  for (let looks = 0; looks < LOOKS_FOR_SHOWN; looks++) {
    const shown = await notifications.presented();
    if (shown.some(({ request }) => request.identifier === identifier)) break;
  }
  await notifications.dismiss(identifier);
}

async function checkMeetings({ eventId }: PushPayload) {
  const store = createDeviceStore();
  const slotIds = await watchedSlots(store);
  if (slotIds.length === 0) return;
  const generation = store.generation();
  const seen = await store.loadSeen();
  const result = await fetchMeetingChanges();
  // The member may have switched it off meanwhile.
  if (result.kind === 'http' || (await watchedSlots(store)).length === 0) return;

  // Without an answer it is better to have the member look for nothing than to miss a change.
  if (result.kind === 'network' || concerns(slotIds, result, seen)) await showMeetings(eventId);
  if (result.kind === 'ok') await store.saveSeen(seenAfter(result.listing, seen), generation);
}

async function watchedSlots(store: DevicePushStore): Promise<number[]> {
  const record = await store.load();
  if (!record?.kinds.includes('meetings_changed')) return [];
  return (await store.loadWatch())?.slotIds ?? [];
}

function concerns(
  slotIds: number[],
  { listing }: Extract<ChangesFetchResult, { kind: 'ok' }>,
  seen: SeenMark,
): boolean {
  const unseen = unseenChanges(listing.changes, seen);
  return mayHideUnseen(listing, seen) || unseen.some(({ slotId }) => slotIds.includes(slotId));
}

/** One at a time: a newer one takes the place of the last. */
async function showMeetings(eventId: string) {
  await dismissMeetingsPush(notifications);
  await notifications.schedule({
    identifier: pushIdOf(eventId),
    title: pl.push.local.title,
    body: pl.push.local.meetings,
    data: meetingsRecord(eventId, clock.now() + MEETINGS_TTL_MS),
    channelId: PUSH_CHANNEL,
    trigger: { kind: 'now' },
  });
}
