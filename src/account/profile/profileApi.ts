/*
 * Describes the server's answers about consents, profiles and cities as valibot schemas, and
 * builds the client that asks for them. The parsers check the snake_case fields and rename them to
 * the camelCase types used in the app; saveProfile translates a draft the opposite way. A field
 * that is missing or of the wrong type makes the answer fail to parse. Requests that take `access`
 * act for the signed-in member, while the others are sent without a token.
 */
import * as v from 'valibot';
import { createApi } from '@/api/api';
import type { Transport } from '@/api/client';
import { dateTime, parserOf } from '@/api/parser';
import {
  type ConsentKind,
  type ConsentRef,
  type ConsentVersion,
  consentRefSchema,
} from '../api/authApi';

export interface ConsentDocument extends ConsentRef {
  summary: string;
  /** Empty when the document needs no checkbox. */
  checkboxLabel: string;
  /** Markdown. */
  body: string;
  isTest: boolean;
}

export interface ConsentHistoryEntry extends ConsentRef {
  action: 'accepted' | 'shown';
  at: number;
}

export interface City {
  code: string;
  name: string;
  region: string;
}

interface FellowshipOption {
  code: string;
  name: string;
}

export interface Profile {
  /** The member has saved a profile. */
  exists: boolean;
  firstName: string;
  /**
   * The whole city, so that its name can be shown; a draft sends just the code.
   */
  city: City | null;
  fellowships: string[];
  showCity: boolean;
  showFellowships: boolean;
  /** Tells apart members of one first name; empty until the server has given one. */
  tag: string;
  /** The name that others see. */
  displayName: string;
  /**
   * Pairs codes with names, whereas `fellowships` holds bare codes.
   */
  available: FellowshipOption[];
}

/**
 * All five fields go out with a save, so the caller has to fill in those that the member left
 * alone too.
 */
export interface ProfileDraft {
  firstName: string;
  /** The city's code; empty for no city. */
  city: string;
  fellowships: string[];
  showCity: boolean;
  showFellowships: boolean;
}

/**
 * Takes over the entries of consentRefSchema, so the shared fields are defined in one place. The
 * transform renames two fields and lets the rest through unchanged.
 */
const documentSchema = () =>
  v.pipe(
    v.object({
      ...consentRefSchema().entries,
      summary: v.string(),
      checkbox_label: v.string(),
      body: v.string(),
      is_test: v.boolean(),
    }),
    v.transform(
      ({ checkbox_label, is_test, ...document }): ConsentDocument => ({
        ...document,
        checkboxLabel: checkbox_label,
        isTest: is_test,
      }),
    ),
  );

/**
 * Serves both the search results and the city inside a profile, so a change here affects how
 * profiles are read.
 */
export const citySchema = () =>
  v.object({ code: v.string(), name: v.string(), region: v.string() });

const parseDocument = parserOf<ConsentDocument>(documentSchema);
const parseDocuments = parserOf<ConsentDocument[]>(() => v.array(documentSchema()));
const parseCities = parserOf<City[]>(() => v.array(citySchema()));

const parseHistory = parserOf<ConsentHistoryEntry[]>(() =>
  v.array(
    v.object({
      ...consentRefSchema().entries,
      action: v.picklist(['accepted', 'shown']),
      at: dateTime(),
    }),
  ),
);

/**
 * Unwraps the list for the caller. An empty list means that nothing is owed, but an answer without
 * `consents_required` fails instead of being taken for one.
 */
const parseStillRequired = parserOf<ConsentRef[]>(() =>
  v.pipe(
    v.object({ consents_required: v.array(consentRefSchema()) }),
    v.transform(({ consents_required }) => consents_required),
  ),
);

/**
 * Reading and saving share this parser, so both answers need the full set of fields. `city` may be
 * null but not absent.
 */
const parseProfile = parserOf<Profile>(() =>
  v.pipe(
    v.object({
      exists: v.boolean(),
      first_name: v.string(),
      city: v.nullable(citySchema()),
      fellowships: v.array(v.string()),
      show_city: v.boolean(),
      show_fellowships: v.boolean(),
      tag: v.string(),
      display_name: v.string(),
      available_fellowships: v.array(v.object({ code: v.string(), name: v.string() })),
    }),
    v.transform((profile) => ({
      exists: profile.exists,
      firstName: profile.first_name,
      city: profile.city,
      fellowships: profile.fellowships,
      showCity: profile.show_city,
      showFellowships: profile.show_fellowships,
      tag: profile.tag,
      displayName: profile.display_name,
      available: profile.available_fellowships,
    })),
  ),
);

/**
 * Derived from the factory, so a call added there becomes part of the type without a second
 * declaration.
 */
export type ProfileApi = ReturnType<typeof createProfileApi>;

/**
 * The transport is handed on to createApi; tests pass one that answers from a script.
 */
export function createProfileApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  return {
    currentConsents: () => api.get('/api/consents/current', parseDocuments),

    // The address keeps its placeholders, and the values for them travel separately in `path`.
    consentVersion: (kind: ConsentKind, version: number) =>
      api.get('/api/consents/{kind}/{version}', parseDocument, { path: { kind, version } }),

    consentHistory: (access: string) => api.get('/api/account/consents', parseHistory, { access }),

    /** Answers what is still owed. */
    acceptConsents: (access: string, consents: ConsentVersion[]) =>
      api.post('/api/account/consents', parseStillRequired, {
        access,
        body: { consents: consents.map(({ kind, version }) => ({ kind, version })) },
      }),

    getProfile: (access: string) => api.get('/api/account/profile', parseProfile, { access }),

    // The answer is a whole profile again, so the tag and display name that the server gives are
    // at hand without another read.
    saveProfile: (access: string, draft: ProfileDraft) =>
      api.put('/api/account/profile', parseProfile, {
        access,
        body: {
          first_name: draft.firstName,
          city: draft.city,
          fellowships: draft.fellowships,
          show_city: draft.showCity,
          show_fellowships: draft.showFellowships,
        },
      }),

    searchCities: (text: string) => api.get('/api/cities', parseCities, { query: { q: text } }),
  };
}
