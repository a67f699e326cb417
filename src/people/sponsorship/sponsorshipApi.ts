/*
 * Describes the sponsorship calls to the server: each method joins an address, the caller's
 * `access`, a parser for the answer and what is to be sent. No state is kept between calls, so
 * `access` is passed in anew each time. Going out, the app's camelCase names become the server's
 * snake_case ones; coming in, the parsers do the reverse.
 */
import type { City } from '@/account/profile/profileApi';
import { createApi, noContent } from '@/api/api';
import type { Transport } from '@/api/client';
import {
  type OfferFields,
  parseGrantResult,
  parseGroupSponsors,
  parseSponsorship,
  parseSponsorsPage,
} from './records';

export interface SponsorFilters {
  city: City | null;
  /** Also those from elsewhere who sponsor remotely. */
  remote: boolean;
  fellowship: string | null;
}

const PAGE_LIMIT = 50;

/**
 * Derived from the factory, so a method added there joins the type by itself.
 */
export type SponsorshipApi = ReturnType<typeof createSponsorshipApi>;

export function createSponsorshipApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  return {
    state: (access: string) => api.get('/api/account/sponsorship', parseSponsorship, { access }),

    // Like `confirm`, this is answered with the whole sponsorship state and not with the offer
    // alone. Of the city, the code is sent and nothing else; a null `stepsDone` goes out as null.
    putOffer: (access: string, offer: OfferFields) =>
      api.put('/api/account/sponsorship/offer', parseSponsorship, {
        access,
        body: {
          fellowships: offer.fellowships,
          city: offer.city?.code ?? '',
          remote_ok: offer.remoteOk,
          steps_done: offer.stepsDone,
          capacity: offer.capacity,
          contact: offer.contact,
          note: offer.note,
        },
      }),

    // No content is expected back, so unlike after `putOffer` the caller gets no new state from
    // the answer.
    deleteOffer: (access: string) =>
      api.delete('/api/account/sponsorship/offer', noContent, { access, read: 'nothing' }),

    confirm: (access: string) =>
      api.post('/api/account/sponsorship/offer/confirm', parseSponsorship, { access }),

    resign: (access: string) =>
      api.delete('/api/account/sponsorship/permission', noContent, { access, read: 'nothing' }),

    // Null filters become undefined, and so does a false `remote`, which is thus passed as true or
    // not at all.
    sponsors: (access: string, seed: string, cursor: string | null, filters: SponsorFilters) =>
      api.get('/api/people/sponsors', parseSponsorsPage, {
        access,
        query: {
          seed,
          limit: PAGE_LIMIT,
          cursor: cursor ?? undefined,
          city: filters.city?.code,
          remote: filters.remote || undefined,
          fellowship: filters.fellowship ?? undefined,
        },
      }),

    /** `code` is what the person shows to the admin. */
    grant: (access: string, code: string, groupId: number) =>
      api.post('/api/admin/sponsor-permissions', parseGrantResult, {
        access,
        body: { code, group_id: groupId },
      }),

    revoke: (access: string, personId: string) =>
      api.delete('/api/admin/sponsor-permissions/{personId}', noContent, {
        access,
        path: { personId },
        read: 'nothing',
      }),

    groupSponsors: (access: string, groupId: number, before: number | null) =>
      api.get('/api/admin/groups/{groupId}/sponsors', parseGroupSponsors, {
        access,
        path: { groupId },
        query: { before: before ?? undefined },
      }),
  };
}
