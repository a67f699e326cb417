/** Somebody whom the lists of available people show. */
export interface Neighbour {
  id: string;
  name: string;
  tag: string;
  phone: string;
  kind: 'can_talk' | 'need_talk';
  visibility: 'members' | 'everyone';
  /** When their first availability ends, and how long each further one lasts. */
  firstMinutes: number;
  thenMinutes: number;
}

const neighbour = (
  number: number,
  name: string,
  firstMinutes: number,
  given: Partial<Neighbour> = {},
): Neighbour => ({
  id: `a0000000-0000-4000-8000-000000000${number}`,
  name,
  tag: String(number + 3000),
  phone: `+48000000${number}`,
  kind: 'can_talk',
  visibility: 'everyone',
  firstMinutes,
  thenMinutes: 60,
  ...given,
});

const needsToTalk = { kind: 'need_talk', visibility: 'members' } as const;

/** People of this town who have no account to sign in with, but are often there for others. */
export const startingNeighbours = (): Neighbour[] => [
  neighbour(301, 'Anna', 95),
  neighbour(302, 'Anna · Żyrardów', 40),
  neighbour(303, 'Bartłomiej-Aleksander · Ostrowiec Świętokrzyski · AH|AA', 180),
  neighbour(304, 'Krzysztof · Gdynia', 2, { thenMinutes: 30 }),
  neighbour(305, 'Halina', 75),
  neighbour(306, 'Piotr · Lublin · AH', 130),
  neighbour(307, 'Gosia · Wrocław', 55, { visibility: 'members' }),
  neighbour(308, 'Jan', 20),
  neighbour(309, 'Kasia · Toruń', 50, needsToTalk),
  neighbour(310, 'Robert', 25, needsToTalk),
  neighbour(311, 'Beata · Radom · AH', 85, needsToTalk),
];

/** Enough people for a second page. */
export const crowd = (size: number): Neighbour[] =>
  Array.from({ length: size }, (_, place) => neighbour(400 + place, `Osoba ${place + 1}`, 300));
