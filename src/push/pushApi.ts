/*
 * Talks to the server about push registrations and changed meetings, and turns its snake_case
 * answers into the app's own shapes. The account calls carry an access token; the call for the
 * phone itself goes without one. Changes are fetched apart from createPushApi, with the address
 * looked up at each call, so that a background start can use them with nothing prepared. Answers
 * that don't fit a schema come out of the parsers as null.
 */
import * as v from 'valibot';
import { createApi, noContent } from '@/api/api';
import type { Transport } from '@/api/client';
import { dateTime, parserOf } from '@/api/parser';
import { getApiUrl } from '@/api/serverAddress';
import type { MeetingChanges } from './meetingChanges';

/** What the server sends to this phone, as far as the account or the phone itself asked for it. */
interface DevicePushState {
  registered: boolean;
  kinds: string[];
  /** False while the server can't send anything. */
  sendingAvailable: boolean;
}

interface PushState extends DevicePushState {
  /** Null when nothing is registered. */
  id: string | null;
}

/** "http" is an answer that says nothing about changes, "network" is none at all. */
export type ChangesFetchResult =
  { kind: 'ok'; listing: MeetingChanges } | { kind: 'http' } | { kind: 'network' };

export interface Registration {
  token: string;
  kinds: string[];
}

const CHANGES_TIMEOUT_MS = 10_000;

/**
 * Shared by the account's and the phone's answer, still under the server's names; both parsers
 * rename sending_available afterwards.
 */
const stateEntries = () => ({ kinds: v.array(v.string()), sending_available: v.boolean() });

/**
 * The variant ties the id to the flag: registered needs a non-empty id, not registered needs null.
 * An answer that mixes the two is refused as a whole.
 */
const parsePushState = parserOf<PushState>(() =>
  v.pipe(
    v.variant('registered', [
      v.object({
        registered: v.literal(true),
        id: v.pipe(v.string(), v.nonEmpty()),
        ...stateEntries(),
      }),
      v.object({ registered: v.literal(false), id: v.null(), ...stateEntries() }),
    ]),
    v.transform(({ sending_available, ...state }) => ({
      ...state,
      sendingAvailable: sending_available,
    })),
  ),
);

/**
 * Even `id: null` is refused here, because the key itself has to be absent.
 */
const parseDeviceState = parserOf<DevicePushState>(() =>
  v.pipe(
    // A phone without an account must not be given a name.
    v.object({ registered: v.boolean(), id: v.exactOptional(v.never()), ...stateEntries() }),
    v.transform(({ registered, kinds, sending_available }) => ({
      registered,
      kinds,
      sendingAvailable: sending_available,
    })),
  ),
);

/**
 * One bad entry, such as a slot_id of 1.5, makes the whole list unreadable; it isn't skipped,
 * since a list with silent gaps could hide a change.
 */
const parseMeetingChanges = parserOf<MeetingChanges>(() =>
  v.pipe(
    v.object({
      server_time: dateTime(),
      truncated: v.boolean(),
      changes: v.array(
        v.pipe(
          v.object({
            slot_id: v.pipe(v.number(), v.integer()),
            kind: v.string(),
            detected_at: dateTime(),
          }),
          v.transform(({ slot_id, kind, detected_at }) => ({
            slotId: slot_id,
            kind,
            detectedAt: detected_at,
          })),
        ),
      ),
    }),
    v.transform(({ server_time, ...listing }) => ({ ...listing, serverTime: server_time })),
  ),
);

export type PushApi = ReturnType<typeof createPushApi>;

export function createPushApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  return {
    get: (access: string) => api.get('/api/account/push', parsePushState, { access }),
    put: (access: string, body: Registration) =>
      api.put('/api/account/push', parsePushState, { access, body }),
    clear: (access: string) => api.delete('/api/account/push', noContent, { access }),

    /** Without kinds, the server forgets the phone. */
    putDevice: (body: Registration) => api.put('/api/push/device', parseDeviceState, { body }),
  };
}

export async function fetchMeetingChanges(): Promise<ChangesFetchResult> {
  const address = getApiUrl();
  // Without an address there is nobody to ask. "network" would make the background check show a
  // notification, "http" keeps it quiet.
  if (!address) return { kind: 'http' };
  // The parsed list is wrapped in an object so that a null from the parser stays inside an "ok"
  // result and can be told apart below.
  const result = await createApi(address).get(
    '/api/meetings/changes',
    (body) => ({ listing: parseMeetingChanges(body) }),
    { headers: { 'Cache-Control': 'no-store' }, timeoutMs: CHANGES_TIMEOUT_MS },
  );
  if (result.kind === 'network') return result;
  // An error status and a list that doesn't fit the schema both end as "http".
  const listing = result.kind === 'ok' ? result.data.listing : null;
  return listing ? { kind: 'ok', listing } : { kind: 'http' };
}
