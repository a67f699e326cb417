/*
 * Checks which records count as push messages, how they are unwrapped from a notification or a
 * background task, and for whom and how long a payload holds. Valid records are varied one field
 * at a time, so that a refusal points to that field.
 */
import { describe, expect, it } from 'vitest';
import { isValidFor, meetingsRecord, parsePayload, parseTaskMessage } from './pushPayload';

const EVENT = '0f8fad5b-d9cb-469f-a165-70867728950e';
const AUDIENCE = '7c9e6679-7425-40de-944b-e07fc1f90ae7';
const EXPIRY = '2026-12-25T12:00:00Z';
const needTalk = { v: 1, k: '1', e: EVENT, x: EXPIRY, a: AUDIENCE };
const { a: _, ...withoutAudience } = needTalk;
const meetings = { ...withoutAudience, k: '2' };
const asTask = (record: unknown) => ({ data: { dataString: JSON.stringify(record) } });

describe('a push record', () => {
  // Undefined means refused. An unknown extra field is let through, but a message for the phone
  // may not have the key `a` at all, not even as null.
  it.each([
    ['need_talk', needTalk],
    ['announcement', { ...needTalk, k: '3' }],
    ['sponsor_confirm', { ...needTalk, k: '4', more: 1 }],
    ['meetings_changed', meetings],
    [undefined, { ...needTalk, v: '1' }],
    [undefined, { ...needTalk, k: '5' }],
    [undefined, { ...needTalk, e: EVENT.toUpperCase() }],
    [undefined, { ...needTalk, x: 'tomorrow' }],
    [undefined, withoutAudience],
    [undefined, { ...meetings, a: AUDIENCE }],
    [undefined, { ...meetings, a: null }],
    [undefined, [needTalk]],
  ])('reads as %s: %j', (kind, data) => {
    expect(parsePayload({ data })?.kind).toBe(kind);
  });

  it('belongs to the notification under its own name only', () => {
    expect(parsePayload({ data: needTalk }, `push:${EVENT}`)).toEqual({
      kind: 'need_talk',
      eventId: EVENT,
      expiresAt: Date.parse(EXPIRY),
      audience: AUDIENCE,
    });
    // A valid record under another message's identifier is refused.
    expect(parsePayload({ data: needTalk }, `push:${AUDIENCE}`)).toBeNull();
  });

  it('reaches the background task as a text', () => {
    // A revoke needs no expiry, so an `x` that is no date does no harm.
    const revoke = { v: 1, k: '0', e: EVENT, x: 5 };
    expect(parseTaskMessage(asTask(revoke))).toEqual({ type: 'revoke', eventId: EVENT });
    expect(
      parseTaskMessage({ data: { dataString: null, body: JSON.stringify(meetings) } }),
    ).toEqual({ type: 'payload', payload: parsePayload({ data: meetings }) });
    for (const data of [asTask({ ...revoke, e: 'x' }), asTask([needTalk]), { data: {} }, null]) {
      expect(parseTaskMessage(data)).toBeNull();
    }
    // The first text wins: a broken dataString is not made up for by a good body.
    expect(
      parseTaskMessage({ data: { dataString: '{', body: JSON.stringify(meetings) } }),
    ).toBeNull();
  });
});

it('is valid for whom it was sent to, until it expires', () => {
  const expiresAt = Date.parse(EXPIRY);
  const forAccount = parsePayload({ data: needTalk });
  // The 999 ms are cut off, so this payload expires at expiresAt too.
  const forPhone = parsePayload({ data: meetingsRecord(EVENT, expiresAt + 999) });
  const phone = { registrationId: null, device: true };
  const account = { registrationId: AUDIENCE, device: false };

  expect(isValidFor(forAccount, account, expiresAt - 1)).toBe(true);
  // The moment of expiry itself is already too late.
  expect(isValidFor(forAccount, account, expiresAt)).toBe(false);
  // At time 0 nothing has expired, so the audience alone decides.
  expect(isValidFor(forAccount, phone, 0)).toBe(false);
  expect(isValidFor(forPhone, phone, expiresAt - 1)).toBe(true);
  expect(isValidFor(forPhone, account, 0)).toBe(false);
});
