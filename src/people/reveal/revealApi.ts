/*
 * Posts both kinds of reveal to one endpoint, told apart by `provider` and `target` in the body.
 * Each reply is checked against a schema before it is turned into the app's own shape, so a
 * success with an unexpected body yields no data.
 */
import * as v from 'valibot';
import { createApi } from '@/api/api';
import type { Transport } from '@/api/client';
import { parserOf } from '@/api/parser';

/** Where the member found a person, which decides whether the server may show their number. */
export type PersonProvider = 'available' | 'sponsor' | 'meeting_admin';

export interface PersonPhone {
  phone: string;
}

/** What lets the member into an online meeting; any of the texts may be empty. */
export interface SlotAccess {
  joinUrl: string;
  meetingId: string;
  passcode: string;
  contactPhone: string;
}

const parseSlotAccess = parserOf<SlotAccess>(() =>
  v.pipe(
    v.object({
      provider: v.literal('slot_access'),
      kind: v.literal('meeting'),
      data: v.object({
        join_url: v.string(),
        meeting_id: v.string(),
        passcode: v.string(),
        contact_phone: v.string(),
      }),
    }),
    v.transform(({ data }) => ({
      joinUrl: data.join_url,
      meetingId: data.meeting_id,
      passcode: data.passcode,
      contactPhone: data.contact_phone,
    })),
  ),
);

/**
 * The number must hold at least one character that isn't white space, so " " doesn't pass.
 */
const parseRevealedPhone = parserOf(() =>
  v.object({
    provider: v.string(),
    kind: v.literal('person'),
    data: v.object({ phone: v.pipe(v.string(), v.regex(/\S/)) }),
  }),
);

export type RevealApi = ReturnType<typeof createRevealApi>;

export function createRevealApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  return {
    // The target travels as text for both kinds: slot 7 is sent as "7".
    slotAccess: (access: string, slotId: number) =>
      api.post('/api/account/reveal', parseSlotAccess, {
        access,
        body: { provider: 'slot_access', target: String(slotId) },
      }),

    personPhone: (access: string, provider: PersonProvider, target: string) =>
      api.post(
        '/api/account/reveal',
        (reply): PersonPhone | null => {
          const revealed = parseRevealedPhone(reply);
          // The schema takes any text as provider, so the match is made here: a reply for
          // `sponsor` to a request for `available` gives null, not a number.
          return revealed?.provider === provider ? { phone: revealed.data.phone } : null;
        },
        { access, body: { provider, target } },
      ),
  };
}
