/*
 * Lets members offer themselves as sponsors and browse the offers of others. An offer stays
 * visible while its last confirmation is recent enough and its sponsor still has permission;
 * listed works this out anew on each call, and listedFor then takes out the viewer's own offer and
 * those of people kept apart by a block. Browsing and sponsorPhone both draw on that list, so a
 * number can't be had for an offer that the asker wouldn't find. The controls at the end change
 * the same state directly.
 */
import * as v from 'valibot';
import { accountById, accountOfPhone, isoTime } from '../../account/accounts';
import { cityOf, profileView } from '../../account/profile';
import type { Account } from '../../account/records';
import { signedInWithProfile } from '../../admin/rights';
import { remoteConfig } from '../../frame/config';
import { Refusal } from '../../http/Answer';
import { type Call, endpoints, read } from '../../http/endpoints';
import { directoryOf } from '../../meetings/directory';
import { areApart } from '../../moderation/blocks';
import { countUse, DAY_MS, HOUR_MS } from '../../rateLimits';
import { seededPage } from '../../seededPage';
import type { World } from '../../world';
import { worldState } from '../../worldState';
import { fellowships } from '../../worlds/fellowships';
import { avatarField } from '../avatars';
import { type Offer, offerOf, offers, putOffer, removeOffer } from './offerBook';
import { givePermission, mayRevoke, maySponsor, permissionOf, takePermission } from './permissions';
import { type OfferText, offerText, startingSponsors, type TownSponsor } from './startingSponsors';

/** How long an offer holds before its sponsor is asked, and before it is hidden. */
const ASKED_AFTER_MS = 90 * DAY_MS;
/**
 * Also counted from the last confirmation, which leaves 14 days between being asked and being
 * hidden.
 */
const HIDDEN_AFTER_MS = 104 * DAY_MS;

/** Those who have no account. */
const town = worldState(() => [...startingSponsors]);

/**
 * An empty city stands for none, and any other code has to be found by cityOf. At least one
 * fellowship and one way of contact are required.
 */
const offerForm = v.object({
  fellowships: v.pipe(
    v.array(v.picklist(fellowships.map(({ code }) => code))),
    v.minLength(1),
    v.maxLength(5),
  ),
  city: v.pipe(
    v.string(),
    v.check((code) => code === '' || cityOf(code) !== undefined),
  ),
  remote_ok: v.boolean(),
  steps_done: v.nullable(v.pipe(v.number(), v.integer(), v.minValue(1), v.maxValue(12))),
  capacity: v.pipe(v.number(), v.integer(), v.minValue(1), v.maxValue(50)),
  contact: v.pipe(
    v.object({ call: v.boolean(), sms: v.boolean(), whatsapp: v.boolean() }),
    v.check(({ call, sms, whatsapp }) => call || sms || whatsapp),
  ),
  note: v.pipe(v.string(), v.trim(), v.maxLength(300)),
});

/** A telephone number, an e-mail address or a link. */
const CONTACT_DATA = /(\d[\s-]?){7}|\S@\S|https?:|www\./i;

export const sponsorshipEndpoints = endpoints({
  'GET /api/account/sponsorship': (call) => ownView(call.world, participant(call)),

  'PUT /api/account/sponsorship/offer': (call) => {
    const { world } = call;
    const account = participant(call);
    // Stands ahead of reading the form, so a member without permission hears of that and not of a
    // mistake in the fields.
    if (!maySponsor(world, account.id)) throw new Refusal(403, 'sponsor_permission_required');
    const { city, remote_ok, steps_done, ...form } = read(call, offerForm);
    // Seven digits count as a number even with single spaces or hyphens between them: "123 456 7"
    // is refused, while "2024-25" has six and passes. A refused note isn't counted towards the
    // hourly limit below.
    if (CONTACT_DATA.test(form.note)) throw new Refusal(400, 'note_contact');
    countUse(world, `sponsor offers of ${account.id}`, { times: 30, withinMs: HOUR_MS });
    putOffer(world, account.id, {
      ...form,
      cityCode: city,
      remoteOk: remote_ok,
      stepsDone: steps_done,
    });
    return ownView(world, account);
  },

  'POST /api/account/sponsorship/offer/confirm': (call) => {
    const account = participant(call);
    const offer = offerOf(call.world, account.id);
    if (!offer) throw new Refusal(404, 'not_found');
    // Written into the stored offer, which keeps its id and text. The age starts again at zero, so
    // an offer hidden for its age becomes active.
    offer.confirmedAt = call.world.now();
    return ownView(call.world, account);
  },

  'DELETE /api/account/sponsorship/offer': (call) => {
    const account = participant(call);
    if (!offerOf(call.world, account.id)) throw new Refusal(404, 'not_found');
    removeOffer(call.world, account.id);
  },

  'GET /api/people/sponsors': (call) => {
    const { world, query } = call;
    const account = participant(call);
    // Filtered before the page is cut, so that a page isn't thinned out by offers that the query
    // rules out.
    const found = listedFor(world, account).filter(({ offer }) => isWanted(offer, query));
    const { items, next_cursor } = seededPage(query, found, ({ offer }) => offer.personId);
    return { items: items.map((sponsor) => itemView(world, account, sponsor)), next_cursor };
  },
});

/** The number of somebody whose offer is in the asker's list now. */
export function sponsorPhone(world: World, personId: string, asker: Account) {
  // The city and fellowship chosen while browsing play no part here; what matters is that the
  // asker could find the offer at this moment.
  const sponsor = listedFor(world, asker).find(({ offer }) => offer.personId === personId);
  return sponsor ? { phone: sponsor.phone } : null;
}

function participant(call: Call): Account {
  // With the module switched off every endpoint here answers 404, and it does so before the
  // caller's sign-in is looked at.
  if (!remoteConfig(call.world).modules.sponsorship) throw new Refusal(404, 'unavailable');
  return signedInWithProfile(call);
}

function statusOf(world: World, { personId, confirmedAt }: Offer) {
  // A scheduled deletion outranks the age, and as a status outside the two shown ones it hides the
  // offer. Somebody without an account is judged by age alone.
  if (accountById(world, personId)?.deletion) return 'deletion_scheduled';
  const age = world.now() - confirmedAt;
  // At 89 days an offer is active, from 90 it needs confirmation, and from 104 it is hidden.
  if (age < ASKED_AFTER_MS) return 'active';
  return age < HIDDEN_AFTER_MS ? 'needs_confirmation' : 'hidden';
}

interface Listed {
  offer: Offer;
  display: string;
  tag: string;
  phone: string;
}

/**
 * Joins each offer with the person behind it, from the accounts first and then from the town.
 * Returning an empty array drops the offer from the result while it stays in the book.
 */
function listed(world: World): Listed[] {
  return offers(world).flatMap((offer): Listed[] => {
    const isShown = ['active', 'needs_confirmation'].includes(statusOf(world, offer));
    // Permission is asked for on each call, so an offer disappears when it is withdrawn, without
    // being deleted.
    if (!isShown || !maySponsor(world, offer.personId)) return [];
    const account = accountById(world, offer.personId);
    if (account) {
      // A frozen, banned or replaced account takes its offer out of the list.
      if (account.standing !== 'active') return [];
      const { display_name, tag } = profileView(account);
      return [{ offer, display: display_name, tag, phone: account.phone }];
    }
    const person = town(world).find(({ id }) => id === offer.personId);
    // An offer whose person is found in neither place is left out.
    return person ? [{ offer, display: person.name, tag: person.tag, phone: person.phone }] : [];
  });
}

const listedFor = (world: World, viewer: Account) =>
  listed(world).filter(
    ({ offer: { personId } }) => personId !== viewer.id && !areApart(world, viewer.id, personId),
  );

/** Remote sponsors join those of a city; without a city everybody is there already. */
function isWanted(offer: Offer, query: URLSearchParams): boolean {
  const city = query.get('city');
  const fellowship = query.get('fellowship');
  // An empty parameter counts as absent. Remote offers are added only for the exact text "true",
  // and the fellowship has to match for them too.
  const isNear = !city || offer.cityCode === city;
  const isReachable = isNear || (query.get('remote') === 'true' && offer.remoteOk);
  return isReachable && (!fellowship || offer.fellowships.includes(fellowship));
}

const offerView = (offer: OfferText) => ({
  fellowships: offer.fellowships,
  city: cityOf(offer.cityCode) ?? null,
  remote_ok: offer.remoteOk,
  steps_done: offer.stepsDone,
  capacity: offer.capacity,
  contact: offer.contact,
  note: offer.note,
});

/**
 * Leaves out the telephone number that Listed carries; it is given out singly, through
 * sponsorPhone.
 */
const itemView = (world: World, viewer: Account, { offer, display, tag }: Listed) => ({
  ...offerView(offer),
  person_id: offer.personId,
  offer_id: offer.id,
  display,
  tag,
  can_revoke: mayRevoke(world, viewer, offer.personId),
  avatar: avatarField(world, offer.personId),
});

function ownView(world: World, { id, verifiedAt }: Account) {
  const permission = permissionOf(world, id);
  // Without a permission the id is undefined and matches no group. A permission given by the
  // controls has no group either, and is shown with null in its place.
  const group = directoryOf(world).groups.find((one) => one.id === permission?.groupId);
  const offer = offerOf(world, id);
  // The two dates are derived from the same limits as the status, so they agree with it: the
  // status changes at the moment that each of them names.
  return {
    can_sponsor: maySponsor(world, id),
    verified: verifiedAt !== null,
    permission: permission
      ? {
          granted_at: isoTime(permission.grantedAt),
          group: group ? { id: group.id, name: group.name } : null,
        }
      : null,
    offer: offer
      ? {
          ...offerView(offer),
          status: statusOf(world, offer),
          confirmed_at: isoTime(offer.confirmedAt),
          confirm_due_at: isoTime(offer.confirmedAt + ASKED_AFTER_MS),
          hidden_at: isoTime(offer.confirmedAt + HIDDEN_AFTER_MS),
        }
      : null,
    server_time: isoTime(world.now()),
  };
}

export const sponsorshipControls = {
  /** For a member; they are verified with it. */
  allowSponsoring(world: World, phone: string, isAllowed = true) {
    const account = accountOfPhone(world, phone);
    if (!account) throw new Error(`No account has the number ${phone}`);
    // Takes away the permission only. The offer and the date of verification stay, so allowing it
    // again brings back an offer that isn't too old.
    if (!isAllowed) return takePermission(world, account.id);
    // An earlier date of verification is kept.
    account.verifiedAt ??= world.now();
    givePermission(world, account.id, null);
  },
  /** An offer is asked about after 90 days without an answer, and hidden after 104. */
  ageSponsorOffer(world: World, phone: string, days: number) {
    const offer = offerOf(world, accountOfPhone(world, phone)?.id ?? '');
    if (!offer) throw new Error(`Nobody with the number ${phone} has an offer`);
    // Moves the last confirmation into the past: 95 days make the offer wait for confirmation, 104
    // hide it.
    offer.confirmedAt = world.now() - days * DAY_MS;
  },
  /** To see what has arrived. */
  sponsorOffer: (world: World, phone: string) =>
    offerOf(world, accountOfPhone(world, phone)?.id ?? '') ?? null,
  fillSponsors(world: World, count: number) {
    // Numbering starts at 400 on each call, so a second call replaces the offers of the same ids
    // instead of adding more.
    for (let place = 0; place < count; place += 1) addSponsor(world, newSponsor(400 + place));
  },
  /** Withdraws the offer of a sponsor by their tag; without one everybody's. */
  withdrawSponsors(world: World, tag?: string) {
    // The loop runs over an array of its own, so removing offers from the book doesn't make it
    // skip any. Offers that aren't listed, such as hidden ones, are left alone.
    for (const sponsor of listed(world)) {
      if (tag === undefined || sponsor.tag === tag) removeOffer(world, sponsor.offer.personId);
    }
  },
};

/**
 * Number 400 becomes "Osoba 1" with the tag 3400, and 401 becomes "Osoba 2" with 3401.
 */
const newSponsor = (number: number): TownSponsor => ({
  id: `a0000000-0000-4000-8000-000000000${number}`,
  name: `Osoba ${number - 399}`,
  tag: String(number + 3000),
  phone: `+48000000${number}`,
  offer: offerText(),
});

/**
 * It takes all three steps to be listed: the town supplies the name and number, the permission
 * passes the check in listed, and the offer is what it goes through.
 */
function addSponsor(world: World, person: TownSponsor) {
  town(world).push(person);
  givePermission(world, person.id, null);
  putOffer(world, person.id, person.offer);
}
