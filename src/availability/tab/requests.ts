import { useState } from 'react';
import { KINDS, type Kind } from '../records';

/** What the route asks of the tab. The parameters stay in the route, so each key acts once. */
type PeopleParams = Partial<
  Record<'kind' | 'ref' | 'section' | 'schedule' | 'direct' | 'reminder', string>
>;

export interface PeopleRequest {
  kind: Kind;
  key: string;
}

/** A tap on the availability reminder. */
export interface ScheduleParam {
  key: string;
  deliveredAt: number;
  direct: boolean;
  reminderId: string | null;
}

export function readRequests(params: PeopleParams) {
  const { ref = '', schedule = '', direct = '' } = params;
  const kind = KINDS.find((known) => known === params.kind);
  const isTap = /^\d{1,15}$/.test(schedule);
  return {
    list: kind ? ({ kind, key: `${kind}|${ref}` } satisfies PeopleRequest) : null,
    sponsorsKey: params.section === 'sponsors' ? `sponsors|${ref}` : null,
    schedule: isTap
      ? ({
          key: `${schedule}|${direct}`,
          deliveredAt: Number(schedule),
          direct: direct === '1',
          reminderId: params.reminder || null,
        } satisfies ScheduleParam)
      : null,
  };
}

/** True once for each new key, before anything is drawn for it. */
export function useIsNew(key: string | null, initial: string | null = null): boolean {
  const [last, setLast] = useState(initial);
  if (key === last) return false;
  setLast(key);
  return key !== null;
}
