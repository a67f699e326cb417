/*
 * Talks to the server about the member's own availability and the list of available people. Each
 * answer with a body passes through a parser that checks its shape and turns the server's
 * snake_case fields into the records used in the app. Fetching, enabling and signalling share one
 * parser, so all three give back a complete new state. The generation sent along says which
 * availability a request is about.
 */
import * as v from 'valibot';
import { createApi, noContent } from '@/api/api';
import type { Transport } from '@/api/client';
import { dateTime, parserOf } from '@/api/parser';
import { parseAvatarField } from '@/people/avatars/avatarValue';
import {
  type AvailabilityDuration,
  type AvailabilityState,
  type AvailablePerson,
  KINDS,
  type Kind,
  type PeoplePage,
  VISIBILITIES,
  type Visibility,
} from './records';

const PAGE_LIMIT = 50;

/**
 * A whole number from zero up; a fraction or a negative one fails the parse.
 */
const count = () => v.pipe(v.number(), v.integer(), v.minValue(0));

/**
 * The value of `active` picks the branch. With `auto_status` on, an answer that lacks `busy` or
 * `seq` is rejected; with it off they may be missing and become false and 0. The check has to come
 * before the transform, which fills in those defaults and would hide the gap.
 */
const parseState = parserOf<AvailabilityState>(() =>
  v.variant('active', [
    v.pipe(
      v.object({ active: v.literal(false), server_time: dateTime() }),
      v.transform(({ active, server_time }) => ({ active, serverTime: server_time })),
    ),
    v.pipe(
      v.object({
        active: v.literal(true),
        server_time: dateTime(),
        kind: v.picklist(KINDS),
        visibility: v.picklist(VISIBILITIES),
        expires_at: dateTime(),
        generation: v.string(),
        visible: v.boolean(),
        auto_status: v.boolean(),
        busy: v.optional(v.boolean()),
        seq: v.optional(count()),
      }),
      v.check(
        ({ auto_status, busy, seq }) => !auto_status || (busy !== undefined && seq !== undefined),
      ),
      v.transform(({ server_time, expires_at, auto_status, busy = false, seq = 0, ...state }) => ({
        ...state,
        serverTime: server_time,
        expiresAt: expires_at,
        autoStatus: auto_status,
        busy,
        seq,
      })),
    ),
  ]),
);

/**
 * The avatar is let through unchecked here, so the schema itself doesn't reject a person for an
 * odd one; parseAvatarField judges it together with the person's id.
 */
const person = () =>
  v.pipe(
    v.object({
      person_id: v.string(),
      display: v.string(),
      tag: v.string(),
      kind: v.picklist(KINDS),
      expires_at: dateTime(),
      avatar: v.optional(v.unknown()),
    }),
    v.transform(({ person_id, expires_at, avatar: field, ...shown }): AvailablePerson => {
      // When there is no avatar the key is left out altogether, not set to undefined.
      const avatar = parseAvatarField(field, person_id);
      return {
        ...shown,
        personId: person_id,
        expiresAt: expires_at,
        ...(avatar !== undefined && { avatar }),
      };
    }),
  );

/**
 * `next_cursor` may be null but has to be there. One item that doesn't fit fails the whole page.
 */
const parsePage = parserOf<PeoplePage>(() =>
  v.pipe(
    v.object({
      server_time: dateTime(),
      items: v.array(person()),
      next_cursor: v.nullable(v.string()),
    }),
    v.transform(({ items, server_time, next_cursor }) => ({
      items,
      serverTime: server_time,
      nextCursor: next_cursor,
    })),
  ),
);

const parseCount = parserOf(() =>
  v.pipe(
    v.object({ can_talk: count() }),
    v.transform(({ can_talk }) => can_talk),
  ),
);

/**
 * What the member chose, under a generation that the caller supplies.
 */
export interface EnableRequest {
  generation: string;
  kind: Kind;
  visibility: Visibility;
  autoStatus: boolean;
  duration: AvailabilityDuration;
}

export interface BusySignal {
  generation: string;
  /**
   * Comes back in the state as the newest signal the server took, so it has to tell later signals
   * from earlier ones.
   */
  seq: number;
  busy: boolean;
}

const OWN = '/api/account/availability';

export type PresenceApi = ReturnType<typeof createPresenceApi>;

export function createPresenceApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  return {
    getState: (access: string) => api.get(OWN, parseState, { access }),

    // An end goes out as UTC text, so 17:50 in a Warsaw winter is sent as 16:50Z; a length goes
    // out unchanged, as `minutes`. The body therefore holds one of the two, never both.
    enable: (
      access: string,
      { generation, kind, visibility, autoStatus, duration }: EnableRequest,
    ) =>
      api.put(OWN, parseState, {
        access,
        body: {
          generation,
          kind,
          visibility,
          auto_status: autoStatus,
          ...('until' in duration ? { until: new Date(duration.until).toISOString() } : duration),
        },
      }),

    // The generation travels in the query, and the answer has no body to parse.
    disable: (access: string, generation: string) =>
      api.delete(OWN, noContent, { access, query: { generation } }),

    signal: (access: string, { generation, seq, busy }: BusySignal) =>
      api.post(`${OWN}/signal`, parseState, { access, body: { generation, seq, busy } }),

    /** The seed keeps the order of one visit to the list. */
    people: (access: string, kind: Kind, seed: string, cursor: string | null) =>
      api.get('/api/people/available', parsePage, {
        access,
        query: { kind, seed, limit: PAGE_LIMIT, ...(cursor !== null && { cursor }) },
      }),

    // Takes no access token, unlike the other calls, so signed-out people can ask too.
    count: () => api.get('/api/people/available/count', parseCount),
  };
}
