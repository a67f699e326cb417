/*
 * Holds the sponsors' offers of each world, at most one for a person. Changes go through putOffer,
 * which removes the old offer before it appends the new one under the same id.
 */
import { DAY_MS } from '../../rateLimits';
import type { World } from '../../world';
import { worldState } from '../../worldState';
import { members } from '../../worlds/members';
import { type OfferText, offerText, startingSponsors } from './startingSponsors';

export interface Offer extends OfferText {
  id: number;
  personId: string;
  confirmedAt: number;
}

/**
 * The first offer is 95 days old, so it starts out waiting for confirmation; the others are 10
 * days old and active. Their ids go on from 2.
 */
export const offers = worldState(({ startedAt }): Offer[] => [
  {
    ...offerText({ cityCode: 'gdańsk', note: 'Prowadzę miting w czwartki. Zostań chwilę dłużej.' }),
    id: 1,
    personId: members.ewa.id,
    confirmedAt: startedAt - 95 * DAY_MS,
  },
  ...startingSponsors.map(({ id, offer }, place) => ({
    ...offer,
    id: place + 2,
    personId: id,
    confirmedAt: startedAt - 10 * DAY_MS,
  })),
]);

export const offerOf = (world: World, personId: string) =>
  offers(world).find((offer) => offer.personId === personId);

/** In place of the one that the person had; it keeps its id. */
export function putOffer(world: World, personId: string, text: OfferText) {
  const newId = Math.max(0, ...offers(world).map(({ id }) => id)) + 1;
  // Read before the removal, since afterwards offerOf would find nothing and each change would
  // bring a new id.
  const id = offerOf(world, personId)?.id ?? newId;
  removeOffer(world, personId);
  // A changed offer counts as confirmed now, and moves to the end of the list.
  offers(world).push({ ...text, id, personId, confirmedAt: world.now() });
}

export function removeOffer(world: World, personId: string) {
  const all = offers(world);
  const place = all.findIndex((offer) => offer.personId === personId);
  if (place >= 0) all.splice(place, 1);
}
