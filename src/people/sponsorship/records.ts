/*
 * Defines the sponsorship data that the app works with and the parsers that build it from the
 * server's answers. A schema checks the snake_case fields, then a transform turns them into the
 * camelCase types. Fields shared by the member's own offer and a listed one pass through
 * `offerEntries` and `offerFields`. Fields that a transform leaves out, such as `verified` and
 * `server_time`, are still checked, so an answer without them fails to parse.
 */
import * as v from 'valibot';
import { type City, citySchema } from '@/account/profile/profileApi';
import { type GroupBrief, parseGroupBrief } from '@/account/standing';
import { dateTime, parserOf } from '@/api/parser';
import { type AvatarValue, parseAvatarField } from '../avatars/avatarValue';

/** In the order in which every screen lists them. */
export const CONTACT_METHODS = ['call', 'sms', 'whatsapp'] as const;

type ContactMethods = Record<(typeof CONTACT_METHODS)[number], boolean>;

/**
 * Filters the fixed list rather than the object's keys, which keeps the order: { sms: true, call:
 * true, whatsapp: false } gives ['call', 'sms'].
 */
export const methodsOf = (contact: ContactMethods) =>
  CONTACT_METHODS.filter((method) => contact[method]);

/** What a sponsor writes into an offer. */
export interface OfferFields {
  fellowships: string[];
  city: City | null;
  remoteOk: boolean;
  /** Null when the sponsor doesn't say. */
  stepsDone: number | null;
  /** How many people the sponsor can take. */
  capacity: number;
  contact: ContactMethods;
  note: string;
}

/**
 * The statuses known by name. One added here is no longer read as 'unknown', and a switch with a
 * default, like that on the own offer's card, would then treat it as an offer to confirm.
 */
const OFFER_STATUSES = ['active', 'needs_confirmation', 'hidden', 'deletion_scheduled'] as const;

/** The member's own offer. */
export interface SponsorOffer extends OfferFields {
  /** "unknown" is one that only newer versions of the app know. */
  status: (typeof OFFER_STATUSES)[number] | 'unknown';
}

export interface SponsorshipState {
  /** The member may publish an offer. */
  canSponsor: boolean;
  /**
   * Null without a permission. `canSponsor` is a separate answer of the server and isn't derived
   * from this.
   */
  permission: {
    grantedAt: number;
    /** Null when it wasn't granted through a group. */
    group: { id: number; name: string } | null;
  } | null;
  offer: SponsorOffer | null;
}

/** One offer in the list of sponsors. */
export interface SponsorItem extends OfferFields {
  personId: string;
  offerId: number;
  display: string;
  tag: string;
  /** The member may take the sponsor's permission away. */
  canRevoke: boolean;
  avatar?: AvatarValue;
}

export interface SponsorsPage {
  items: SponsorItem[];
  nextCursor: string | null;
}

export interface GrantResult {
  displayName: string;
  group: GroupBrief | null;
}

/** Somebody who holds the permission through a group. */
export interface GroupSponsor {
  id: number;
  personId: string;
  displayName: string;
  grantedAt: number;
  hasOffer: boolean;
}

export interface GroupSponsorsPage {
  results: GroupSponsor[];
  nextBefore: number | null;
}

/**
 * Rejects fractions and NaN but sets no range, so negative numbers pass.
 */
const integer = () => v.pipe(v.number(), v.integer());

/**
 * Both offer schemas spread these entries, and `SentOffer` is inferred from them. A field added
 * here also needs a line in `offerFields` to reach the app's types.
 */
const offerEntries = () => ({
  fellowships: v.array(v.string()),
  city: v.nullable(citySchema()),
  remote_ok: v.boolean(),
  steps_done: v.nullable(integer()),
  capacity: integer(),
  contact: v.object({ call: v.boolean(), sms: v.boolean(), whatsapp: v.boolean() }),
  note: v.string(),
});

type SentOffer = v.InferOutput<v.ObjectSchema<ReturnType<typeof offerEntries>, undefined>>;

const offerFields = (sent: SentOffer): OfferFields => ({
  fellowships: sent.fellowships,
  city: sent.city,
  remoteOk: sent.remote_ok,
  stepsDone: sent.steps_done,
  capacity: sent.capacity,
  contact: sent.contact,
  note: sent.note,
});

/**
 * The status is read as plain text first. A strict list would reject the whole answer over one new
 * status, whereas the lookup turns, say, 'paused' into 'unknown' and keeps the offer.
 */
const ownOfferSchema = () =>
  v.pipe(
    v.object({
      ...offerEntries(),
      status: v.string(),
      confirmed_at: dateTime(),
      confirm_due_at: dateTime(),
      hidden_at: dateTime(),
    }),
    v.transform(
      (sent): SponsorOffer => ({
        ...offerFields(sent),
        status: OFFER_STATUSES.find((status) => status === sent.status) ?? 'unknown',
      }),
    ),
  );

/**
 * `permission &&` hands null on as null; the offer has already been transformed by its own schema
 * at this point.
 */
export const parseSponsorship = parserOf<SponsorshipState>(() =>
  v.pipe(
    v.object({
      can_sponsor: v.boolean(),
      verified: v.boolean(),
      permission: v.nullable(
        v.object({
          granted_at: dateTime(),
          group: v.nullable(v.object({ id: integer(), name: v.string() })),
        }),
      ),
      offer: v.nullable(ownOfferSchema()),
      server_time: dateTime(),
    }),
    v.transform(({ can_sponsor, permission, offer }) => ({
      canSponsor: can_sponsor,
      permission: permission && { grantedAt: permission.granted_at, group: permission.group },
      offer,
    })),
  ),
);

/**
 * The avatar may have whatever shape, or be absent, without failing the schema's check;
 * `parseAvatarField` judges it afterwards, together with the person's id.
 */
const itemSchema = () =>
  v.pipe(
    v.object({
      ...offerEntries(),
      person_id: v.string(),
      offer_id: integer(),
      display: v.string(),
      tag: v.string(),
      can_revoke: v.boolean(),
      avatar: v.optional(v.unknown()),
    }),
    v.transform(
      (sent): SponsorItem => ({
        ...offerFields(sent),
        personId: sent.person_id,
        offerId: sent.offer_id,
        display: sent.display,
        tag: sent.tag,
        canRevoke: sent.can_revoke,
        avatar: parseAvatarField(sent.avatar, sent.person_id),
      }),
    ),
  );

/**
 * One invalid item fails the whole page, since `v.array` doesn't skip what it can't accept.
 */
export const parseSponsorsPage = parserOf<SponsorsPage>(() =>
  v.pipe(
    v.object({ items: v.array(itemSchema()), next_cursor: v.nullable(v.string()) }),
    v.transform(({ items, next_cursor }) => ({ items, nextCursor: next_cursor })),
  ),
);

/**
 * Null means no group and passes as it is. A group that was sent goes through `parseGroupBrief`,
 * and the custom check turns a null result into a parsing failure; without it, an unreadable group
 * would look like no group at all.
 */
export const parseGrantResult = parserOf<GrantResult>(() =>
  v.pipe(
    v.object({
      display_name: v.string(),
      group: v.nullable(
        v.pipe(
          v.unknown(),
          v.transform(parseGroupBrief),
          v.custom<GroupBrief>((group) => group !== null),
        ),
      ),
    }),
    v.transform(({ display_name, group }) => ({ displayName: display_name, group })),
  ),
);

const groupSponsorSchema = () =>
  v.pipe(
    v.object({
      id: integer(),
      person_id: v.string(),
      display_name: v.string(),
      granted_at: dateTime(),
      has_offer: v.boolean(),
    }),
    v.transform(
      (sent): GroupSponsor => ({
        id: sent.id,
        personId: sent.person_id,
        displayName: sent.display_name,
        grantedAt: sent.granted_at,
        hasOffer: sent.has_offer,
      }),
    ),
  );

/**
 * These pages continue from a number, not from a text cursor as the sponsors' list does:
 * `nextBefore` has the type that `groupSponsors` takes as `before`.
 */
export const parseGroupSponsors = parserOf<GroupSponsorsPage>(() =>
  v.pipe(
    v.object({ results: v.array(groupSponsorSchema()), next_before: v.nullable(integer()) }),
    v.transform(({ results, next_before }) => ({ results, nextBefore: next_before })),
  ),
);
