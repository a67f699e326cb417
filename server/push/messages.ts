import { randomUUID } from 'node:crypto';
import { ACCOUNT_KINDS, type PushKind, pushIdOf } from '../../src/push/pushKinds';
import { isoTime } from '../account/accounts';
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { worldState } from '../worldState';
import { liveRegistrations, pushState } from './registrations';

/** A message as it is handed to the phones' own service, which knows phones by their tokens. */
export interface SentPush {
  token: string;
  data: Record<string, string>;
}

const CODES: Record<PushKind, string> = {
  need_talk: '1',
  meetings_changed: '2',
  announcement: '3',
  sponsor_confirm: '4',
};

/** Says nothing of what it is about: anybody may be looking at the phone. */
const NEUTRAL = {
  title: 'Tavelin',
  message: 'Masz nową wiadomość w aplikacji.',
  channelId: 'wiadomosci',
};

const sent = worldState(() => [] as { eventId: string; tokens: string[] }[]);

/** Sends to everyone registered for the kind, and answers what went out. */
export function sendPush(world: World, kind: PushKind): SentPush[] {
  if (!pushState(world).sendingAvailable) return [];
  const eventId = randomUUID();
  const record = { v: 1, k: CODES[kind], e: eventId, x: isoTime(world.now() + DAY_MS) };
  const messages = ACCOUNT_KINDS.some((other) => other === kind)
    ? liveRegistrations(world)
        .filter(({ kinds }) => kinds.includes(kind))
        .map(({ id, token }) => ({
          token,
          data: { ...NEUTRAL, tag: pushIdOf(eventId), body: JSON.stringify({ ...record, a: id }) },
        }))
    : [...pushState(world).phones]
        .filter(([, kinds]) => kinds.includes(kind))
        .map(([token]) => ({ token, data: { body: JSON.stringify(record) } }));
  sent(world).push({ eventId, tokens: messages.map(({ token }) => token) });
  return messages;
}

/** Takes the latest message back from everyone who got it. */
export function withdrawPush(world: World): SentPush[] {
  const latest = sent(world).pop();
  if (!latest) return [];
  const body = JSON.stringify({ v: 1, k: '0', e: latest.eventId });
  return latest.tokens.map((token) => ({ token, data: { body } }));
}
