/*
 * Checks what a tap on the reminder leads to, given the time, the known state and the member's
 * meetings. Each row changes a ready member with nothing switched on.
 */
import { expect, test } from 'vitest';
import type { PresenceSnapshot } from '../service/PresenceState';
import { scheduledStep } from './scheduledStep';

const at = (day: number, time: string) => Date.parse(`2026-12-${day}T${time}:00+01:00`);
/**
 * A fixed offset, so the results don't depend on the zone of the machine.
 */
const zone = { offsetMinutesAt: () => 60 };
const off: PresenceSnapshot = {
  accountId: 'a',
  status: 'ready',
  own: null,
  pending: null,
  failure: null,
};
const request = {
  key: '1|1',
  deliveredAt: at(10, '18:00'),
  direct: true,
  untilHour: 20,
  visibility: 'members' as const,
};

// At 19:50 the end at 20:00 is too close; on the 11th the tap belongs to the day before. Without
// `direct`, a free calendar or a ready state, the member is asked first.
test.each([
  ['enable', '10 18:05', {}, {}, true],
  ['sheet', '10 18:05', { direct: false }, {}, true],
  ['sheet', '10 18:05', {}, {}, false],
  ['sheet', '10 18:05', {}, { status: 'failed' }, true],
  ['wait', '10 18:05', {}, { status: 'unconfirmed' }, true],
  ['passed', '10 19:50', {}, {}, true],
  ['passed', '11 18:05', {}, {}, true],
] as const)(
  'a tap leads to "%s" on %s with %j, %j and free: %s',
  (type, now, asked, known, free) => {
    const [day, time = ''] = now.split(' ');
    const step = scheduledStep(
      { ...request, ...asked },
      {
        snapshot: { ...off, ...known },
        serverNow: at(Number(day), time),
        isFreeUntil: () => free,
        zone,
      },
    );
    expect(step.type).toBe(type);
  },
);
