/*
 * Builds the announcements that a world starts with, placed in time around the moment it started.
 * A local helper fills in a plain announcement for one fellowship, and each entry overrides only
 * what makes it different. Together they cover current, scheduled, expired and withdrawn states,
 * all four scopes and the three visibilities. Since dates hang on startedAt and not on the
 * calendar, each world begins with the same mix.
 */
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { members } from '../worlds/members';
import type { AnnouncementRecord } from './records';

/** The director of the whole system, who has no account in this town. */
const OFFICE = 'a0000000-0000-4000-8000-000000000900';

const NEW_START = 11;

/**
 * Uses bold text, headings and both kinds of list, so a screen has formatting and length to deal
 * with.
 */
const LONG_BODY = `Co roku przekazujemy sobie służby. **Nie trzeba mieć długiego stażu** - wystarczy chęć i pół godziny w tygodniu.

## Kogo szukamy

- osoby, która otworzy salę i zaparzy herbatę
- osoby, która przywita nowych przy drzwiach
- osoby, która zajmie się książkami i ulotkami

## Jak to wygląda

1. Przez pierwszy miesiąc działasz razem z poprzednikiem.
2. Potem służysz przez rok.
3. Na koniec wprowadzasz następną osobę.

Porozmawiaj z prowadzącym po dowolnym mitingu. Służba pomaga także temu, kto służy.`;

/** One of every kind that a screen has to show, by time, place, and who may read it. */
export function startingAnnouncements({ startedAt }: World): AnnouncementRecord[] {
  const { marek, ewa, halina } = members;
  // The number becomes the last part of the id, padded to twelve digits: 7 gives 000000000007. It
  // has to differ for each entry, because records are found by id.
  const announcement = (
    number: number,
    startedDaysAgo: number,
    given: Partial<AnnouncementRecord> & Pick<AnnouncementRecord, 'title' | 'body'>,
  ): AnnouncementRecord => {
    // A negative count lies ahead: -5 starts five days after the world does, which makes
    // announcement 10 scheduled.
    const startsAt = startedAt - startedDaysAgo * DAY_MS;
    // The given values are spread last and win over the defaults. The default end is 30 days after
    // the start, so announcement 11, begun 40 days ago, expired 10 days before the world started.
    return {
      id: `c0000000-0000-4000-8000-${String(number).padStart(12, '0')}`,
      version: 1,
      authorId: marek.id,
      scope: 'fellowship',
      fellowship: 'AH',
      region: null,
      groupId: null,
      category: 'info',
      visibility: 'all',
      pinned: false,
      startsAt,
      expiresAt: startsAt + 30 * DAY_MS,
      withdrawn: null,
      createdAt: startsAt,
      updatedAt: startsAt,
      ...given,
    };
  };
  // The fellowship is cleared because the helper would otherwise fill in AH. With "as const" the
  // scope keeps the type "group" instead of widening to string, which the record type would not
  // accept.
  const ofNewStart = {
    scope: 'group',
    fellowship: null,
    groupId: NEW_START,
    authorId: ewa.id,
  } as const;

  // The first entry sets its own end: begun 60 days ago, it would have expired 30 days ago by
  // default. The last one is still within its dates and is hidden only by its withdrawal.
  return [
    announcement(1, 60, {
      scope: 'global',
      fellowship: null,
      authorId: OFFICE,
      pinned: true,
      expiresAt: startedAt + 25 * DAY_MS,
      title: 'Święta nie muszą być samotne',
      body: 'Wiele grup spotyka się także w święta. Sprawdź w mitingach, co jest blisko Ciebie.',
    }),
    announcement(2, 2, {
      category: 'service',
      title: 'Szukamy osób do służby na nowy rok',
      body: LONG_BODY,
    }),
    announcement(3, 8, {
      category: 'event',
      title: 'Dzień otwarty dla bliskich',
      body: 'W styczniu zapraszamy rodziny i przyjaciół. Szczegóły podadzą grupy.',
    }),
    announcement(4, 1, {
      scope: 'region',
      fellowship: null,
      region: 'pomorskie',
      authorId: halina.id,
      title: 'Zmiany w komunikacji miejskiej',
      body: 'Przez dwa tygodnie tramwaje w centrum jeżdżą inną trasą. Wyjdź trochę wcześniej.',
    }),
    announcement(5, 3, {
      scope: 'region',
      region: 'pomorskie',
      category: 'event',
      title: 'Wspólny spacer po plaży',
      body: 'Spotykamy się w niedzielę przy molo. Bez względu na pogodę.',
    }),
    announcement(6, 1, {
      ...ofNewStart,
      title: 'W święta spotykamy się jak zwykle',
      body: 'Drzwi otwieramy kwadrans wcześniej. Będzie ciepła herbata.',
    }),
    announcement(7, 4, {
      ...ofNewStart,
      category: 'service',
      title: 'Potrzebujemy kogoś do herbaty',
      body: 'Od stycznia zwalnia się ta służba. Zgłoś się po mitingu.',
    }),
    announcement(8, 5, {
      ...ofNewStart,
      visibility: 'logged_in',
      title: 'Nowy kod do drzwi',
      body: 'Od dziś wchodzimy od podwórza. Kod podaje prowadzący na miejscu.',
    }),
    announcement(9, 6, {
      ...ofNewStart,
      visibility: 'verified',
      title: 'Zebranie grupy',
      body: 'Po czwartkowym mitingu zostajemy na zebranie. Mówimy o składkach i o sali.',
    }),
    announcement(10, -5, {
      title: 'Nowe materiały dla nowych osób',
      body: 'Od przyszłego tygodnia w grupach będą nowe ulotki.',
    }),
    announcement(11, 40, {
      title: 'Zbiórka zimowych ubrań',
      body: 'Dziękujemy. Rzeczy trafiły już do potrzebujących.',
    }),
    announcement(12, 3, {
      ...ofNewStart,
      title: 'Pożyczka dla kolegi z grupy',
      body: 'Zbieramy pieniądze na spłatę długu.',
      withdrawn: {
        reason: 'Na mitingach i w ogłoszeniach nie zbieramy pieniędzy na długi.',
        at: startedAt - 2 * DAY_MS,
      },
    }),
  ];
}
