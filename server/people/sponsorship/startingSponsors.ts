/*
 * Builds the sponsors that a world starts with, as one list made when the module loads. Some are
 * looked up among the starting neighbours, so that their id, name, tag and phone agree with that
 * list; the others are made up from a number. Both kinds pass their offer through offerText, which
 * fills in whatever the entry leaves out.
 */
import { startingNeighbours } from '../../presence/neighbours';

/** An offer as its sponsor wrote it. */
export interface OfferText {
  fellowships: string[];
  cityCode: string;
  remoteOk: boolean;
  /**
   * Null is allowed beside a number, as for neighbour 306, so it has to be told apart from 0.
   */
  stepsDone: number | null;
  capacity: number;
  contact: { call: boolean; sms: boolean; whatsapp: boolean };
  note: string;
}

/** Somebody of this town who sponsors, but has no account to sign in with. */
export interface TownSponsor {
  id: string;
  name: string;
  tag: string;
  phone: string;
  offer: OfferText;
}

/**
 * The given fields are spread last and win over the defaults. The merge is shallow: a given
 * contact replaces the whole object, which is why entries spell out all three of its flags. Each
 * call makes new arrays and objects, so no two offers share a default.
 */
export const offerText = (given: Partial<OfferText> = {}): OfferText => ({
  fellowships: ['AH'],
  cityCode: '',
  remoteOk: false,
  stepsDone: 12,
  capacity: 1,
  contact: { call: true, sms: false, whatsapp: false },
  note: '',
  ...given,
});

/** Somebody who is also known from the list of available people. */
function neighbour(number: number, offer: Partial<OfferText>): TownSponsor {
  // Matches on the end of the id and takes the first hit, so 301 finds the id that ends in "301".
  const found = startingNeighbours().find(({ id }) => id.endsWith(String(number)));
  // Thrown while the list below is being built, so a number without a neighbour stops the module
  // from loading instead of leaving a gap.
  if (!found) throw new Error(`There is no neighbour ${number}`);
  const { id, name, tag, phone } = found;
  return { id, name, tag, phone, offer: offerText(offer) };
}

/**
 * The number must have three digits, to fill the last group of the id up to twelve. With 321 the
 * id ends in 000000000321, the tag is "3321" and the phone "+48000000321", unless a phone is
 * passed, as for 322.
 */
const sponsor = (
  number: number,
  name: string,
  offer: Partial<OfferText>,
  phone = `+48000000${number}`,
): TownSponsor => ({
  id: `a0000000-0000-4000-8000-000000000${number}`,
  name,
  tag: String(number + 3000),
  phone,
  offer: offerText(offer),
});

/**
 * The order counts: the starting permissions take their ids from the place in this list.
 */
export const startingSponsors: TownSponsor[] = [
  neighbour(301, {
    cityCode: 'kraków',
    remoteOk: true,
    capacity: 2,
    contact: { call: true, sms: true, whatsapp: false },
    note: 'Jestem w programie od dziewięciu lat. Najlepiej łapać mnie wieczorem, po kolacji.',
  }),
  neighbour(303, {
    fellowships: ['AH', 'AA'],
    cityCode: 'ostrowiec-świętokrzyski',
    remoteOk: true,
    capacity: 3,
    contact: { call: true, sms: true, whatsapp: true },
    note: 'Pracuję na zmiany, więc umawiamy się z tygodnia na tydzień. Kroki przechodzimy po kolei, bez pośpiechu, z zeszytem i dobrą herbatą.',
  }),
  neighbour(305, {
    cityCode: 'łódź',
    note: 'Możemy spotkać się przed mitingiem na Piotrkowskiej.',
  }),
  neighbour(306, { cityCode: 'lublin', stepsDone: null, capacity: 5 }),
  neighbour(308, { remoteOk: true, contact: { call: false, sms: false, whatsapp: true } }),
  sponsor(321, 'Anna', {
    fellowships: ['AH', 'DDA'],
    cityCode: 'gdańsk',
    note: 'Zaczynamy od rozmowy. Potem oboje zdecydujemy, czy idziemy dalej.',
  }),
  sponsor(
    322,
    'Stanisław · Olsztyn',
    { cityCode: 'olsztyn', stepsDone: 9, capacity: 2 },
    '000000322',
  ),
  sponsor(323, 'Danuta · Szczecin · AH', {
    cityCode: 'szczecin',
    remoteOk: true,
    contact: { call: true, sms: true, whatsapp: false },
    note: 'Sponsoruję kobiety. Dzwoń śmiało, oddzwaniam tego samego dnia.',
  }),
  sponsor(324, 'Wojciech', {
    remoteOk: true,
    capacity: 12,
    note: 'Mieszkam za granicą, rozmawiamy przez telefon albo wideo.',
  }),
  sponsor(325, 'Teresa · Poznań', { cityCode: 'poznań', fellowships: ['AA', 'AH'] }),
  sponsor(326, 'Grzegorz · Warszawa · AH', {
    cityCode: 'warszawa',
    capacity: 2,
    note: 'Sam długo bałem się poprosić. Odmowa też nie boli tak, jak się wydaje.',
  }),
  sponsor(327, 'Paweł', { cityCode: 'warszawa', remoteOk: true, stepsDone: 12 }),
];
