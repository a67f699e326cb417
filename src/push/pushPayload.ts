import * as v from 'valibot';
import { dateTime, parserOf, readJson } from '@/api/parser';
import { type PushKind, pushIdOf } from './pushKinds';

export interface PushPayload {
  kind: PushKind;
  eventId: string;
  expiresAt: number;
  /** The account registration that the message is for; null when it is for the phone. */
  audience: string | null;
}

type PushMessage =
  | { type: 'payload'; payload: PushPayload }
  /** Takes back the message with the same event id. */
  | { type: 'revoke'; eventId: string };

/** What this phone takes at present. */
export interface LocalAudience {
  /** The server's id of the account's push registration. */
  registrationId: string | null;
  /** The phone itself is registered. */
  device: boolean;
}

/** As a notification carries it. */
interface PushContent {
  data?: unknown;
}

export interface PushRequest {
  identifier: string;
  content: PushContent;
}

const PAYLOAD_VERSION = 1;
const REVOKE_CODE = '0';
const MEETINGS_CODE = '2';

const KIND_BY_CODE = {
  '1': 'need_talk',
  [MEETINGS_CODE]: 'meetings_changed',
  '3': 'announcement',
  '4': 'sponsor_confirm',
} as const;

const LOWER_CASE_UUID = /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/;

const parseRecord = parserOf<PushMessage>(() => {
  const uuid = v.pipe(v.string(), v.regex(LOWER_CASE_UUID));
  const common = { v: v.literal(PAYLOAD_VERSION), e: uuid };
  return v.union([
    v.pipe(
      v.object({ ...common, k: v.literal(REVOKE_CODE) }),
      v.transform(({ e }) => ({ type: 'revoke', eventId: e }) as const),
    ),
    v.pipe(
      v.object({ ...common, k: v.picklist(['1', '3', '4']), x: dateTime(), a: uuid }),
      v.transform((record) => payloadMessage(record)),
    ),
    v.pipe(
      v.object({
        ...common,
        k: v.literal(MEETINGS_CODE),
        x: dateTime(),
        // Nothing that names an account may come with a message for the phone.
        a: v.exactOptional(v.never()),
      }),
      v.transform((record) => payloadMessage(record)),
    ),
  ]);
});

interface PayloadRecord {
  k: keyof typeof KIND_BY_CODE;
  e: string;
  x: number;
  a?: string;
}

function payloadMessage({ k, e, x, a }: PayloadRecord) {
  const payload = { kind: KIND_BY_CODE[k], eventId: e, expiresAt: x, audience: a ?? null };
  return { type: 'payload', payload } as const;
}

export function parseServerMessage({ data }: PushContent): PushMessage | null {
  return parseRecord(data);
}

/** With an identifier, the notification has to be the one that the payload names. */
export function parsePayload(content: PushContent, identifier?: string): PushPayload | null {
  const message = parseServerMessage(content);
  if (message?.type !== 'payload') return null;
  const { payload } = message;
  return identifier === undefined || identifier === pushIdOf(payload.eventId) ? payload : null;
}

const parseTaskData = parserOf(() => v.object({ data: v.record(v.string(), v.unknown()) }));

/** From what the phone hands the background task, where the record is a JSON text. */
export function parseTaskMessage(taskData: unknown): PushMessage | null {
  const data = parseTaskData(taskData)?.data;
  const text = [data?.dataString, data?.body].find((value) => typeof value === 'string');
  return text === undefined ? null : readJson(text, parseRecord);
}

/** The record of a notification that the app itself shows about changed meetings. */
export function meetingsRecord(eventId: string, expiresAt: number) {
  const seconds = new Date(expiresAt).toISOString().replace(/\.\d+Z$/, 'Z');
  return { v: PAYLOAD_VERSION, k: MEETINGS_CODE, e: eventId, x: seconds };
}

/** The payload is meant for this phone, and still holds at this moment of the server's clock. */
export function isValidFor(
  payload: PushPayload | null,
  audience: LocalAudience,
  now: number,
): payload is PushPayload {
  if (!payload || payload.expiresAt <= now) return false;
  if (payload.audience === null) return audience.device;
  return payload.audience === audience.registrationId;
}
