import { startingSponsors } from '../people/sponsorship/startingSponsors';
import { startingNeighbours } from '../presence/neighbours';

const names = new Map(
  [...startingNeighbours(), ...startingSponsors].map(({ id, name }) => [id, name]),
);

/** What others call somebody who is on the lists, but has no account to sign in with. */
export const nameOfTownsperson = (id: string): string | undefined => names.get(id);
