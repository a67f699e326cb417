/*
 * Builds the list of workshops that a world begins with. Dates are given as day offsets from the
 * world's start and turned into Warsaw day keys, so what is past, running or still to come stays
 * so whenever the server starts. A local builder supplies the defaults, and an entry names only
 * what sets it apart. The records are built anew on each call, which matters because they later
 * become the state that changes are written into.
 */
import { dayKey } from '../../src/frame/time/zonedTime';
import { samplePhoto } from '../people/samplePhoto';
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { posterFile, type WorkshopRecord } from './records';

const WARSAW = 'Europe/Warsaw';
/**
 * posterFile takes width and height as given and does not measure the image, so this has to agree
 * with what samplePhoto draws.
 */
const POSTER_SIDE = 160;

/**
 * The code is what ownWorkshops compares with the fellowships list; a workshop whose code is not
 * listed there would belong to no administrator.
 */
const AH = { code: 'AH', name: 'Anonimowi Hazardziści' };
const AA = { code: 'AA', name: 'Anonimowi Alkoholicy' };

/** A year of workshops around today, with one of every kind that a screen has to show. */
export function startingWorkshops({ startedAt }: World): WorkshopRecord[] {
  // Offset 0 is the Warsaw day on which the server started, and -1 is the day before it.
  const day = (offset: number) => dayKey(startedAt + offset * DAY_MS, WARSAW);
  const poster = (hue: number) =>
    posterFile(samplePhoto(hue), { type: 'image/png', width: POSTER_SIDE, height: POSTER_SIDE });

  // What is given is spread last, so it wins over the defaults, also when it is null, as the times
  // of workshop 3 are. Both offsets count as workshop days: [-1, 1] lasts three days and [9, 9]
  // one.
  const workshop = (
    id: number,
    [from, to]: [from: number, to: number],
    given: Partial<WorkshopRecord> & Pick<WorkshopRecord, 'title'>,
  ): WorkshopRecord => ({
    id,
    community: AH,
    starts_on: day(from),
    ends_on: day(to),
    start_time: '10:00',
    end_time: '16:00',
    timezone: WARSAW,
    city: 'Warszawa',
    address: '',
    online: false,
    organizer: 'Grupa „Pierwszy Krok”',
    description: '',
    contact: '',
    published: true,
    cancelled: false,
    historical: false,
    client_ref: null,
    poster: null,
    version: 1,
    createdAt: startedAt - 60 * DAY_MS,
    updatedAt: startedAt - 5 * DAY_MS,
    ...given,
  });

  // Workshops 1 and 4 hold the same poster object, so their hashes are equal while their poster
  // addresses still differ by id.
  const shared = poster(30);
  // Workshop 1 is running, 2 fills the whole of today, 4 lasts seven days, 8 is over, and 11 and
  // 12 are unpublished. Number 9 is historical, so openWorkshop refuses it with a 409.
  return [
    workshop(1, [-1, 1], {
      title: 'Weekend z Krokiem Czwartym',
      city: 'Zakopane',
      organizer: 'Grupa „Halny”',
      address: 'ul. Strążyska 12',
      description:
        'Trzy dni spokojnej pracy nad własnym rachunkiem: rozmowy w parach, cisza i spacery.\n\nZabierz zeszyt i ciepłe buty. Nocleg i posiłki są na miejscu.',
      poster: shared,
    }),
    workshop(2, [0, 0], {
      title: 'Pieniądze bez lęku',
      start_time: '00:00',
      end_time: '23:59',
      address: 'ul. Piękna 44',
      description:
        'Jak rozmawiać o długach z bliskimi i z wierzycielami. Prowadzą osoby z długim stażem.',
    }),
    workshop(3, [9, 9], {
      title: 'Pierwszy rok bez gry',
      start_time: null,
      end_time: null,
      city: 'Kraków',
      organizer: 'Grupa „Kazimierz”',
      address: 'ul. Długa 5',
      poster: poster(200),
    }),
    workshop(4, [27, 33], {
      title: 'Zjazd wspólnoty: „Dzień po dniu”',
      city: 'Gdańsk',
      organizer: 'Grupa „Nowy Początek”',
      address: 'al. Grunwaldzka 238',
      end_time: '14:00',
      poster: shared,
    }),
    workshop(5, [15, 15], { title: 'Sponsor i podopieczny', city: 'Łódź', cancelled: true }),
    workshop(6, [20, 20], {
      title: 'Spotkanie polskich grup z Londynu',
      online: true,
      city: '',
      timezone: 'Europe/London',
      start_time: '19:00',
      end_time: '21:00',
      organizer: 'Polskie grupy w Wielkiej Brytanii',
    }),
    workshop(7, [40, 41], {
      title: 'Warsztat służb: jak prowadzić miting, na którym każdy czuje się bezpiecznie',
      city: 'New York',
      address: '',
      timezone: 'America/New_York',
      // Its file was lost.
      poster: { ...poster(120), bytes: null },
    }),
    workshop(8, [-35, -34], {
      title: 'Jesienny dzień skupienia',
      city: 'Poznań',
      poster: poster(60),
    }),
    workshop(9, [-400, -399], { title: 'Zjazd założycielski', city: 'Lublin', historical: true }),
    workshop(10, [50, 50], {
      title: 'Otwarty dzień informacyjny',
      community: AA,
      city: 'Lublin',
      organizer: 'Grupa „Brama”',
    }),
    workshop(11, [70, 71], {
      title: 'Krok Jedenasty w praktyce',
      published: false,
      city: 'Toruń',
    }),
    workshop(12, [80, 80], {
      title: 'Rodzina po drugiej stronie',
      published: false,
      city: 'Białystok',
      description: 'Zapisy u Basi: 600 000 123.',
    }),
  ];
}
