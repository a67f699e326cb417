/*
 * Makes the sample groups, with their dates reckoned from `now` so that the data doesn't age. One
 * local helper fills in what a group doesn't state, and the list below it gives only what is
 * special. The ids tie the town together: a weekly slot finds its group by dividing its own id by
 * 100, and takes the place with the same number unless told otherwise. Ids must therefore stay
 * unique and below 100, which is also the step between the copies in `largeDirectory`.
 */
import { dayKey } from '../../../src/frame/time/zonedTime';
import { DAY_MS } from '../../rateLimits';
import type { Group } from '../records';

/**
 * Leaving this out is not the same as null: an omitted value gets an age worked out from the id,
 * while null reaches the public set as `confirmed_on: null`, as for group 10.
 */
interface Line extends Partial<Group> {
  /** None: nobody has ever confirmed what is published. */
  confirmedDaysAgo?: number | null;
}

/** The groups of the town. Their ids are fixed, so that other sample data can name them. */
export function townGroups(now: number): Group[] {
  // The default age is spread over 0 to 89 days: group 12 gets 84 and group 13 gets 91 % 90 = 1.
  // That is well below `CONFIRM_STALE_DAYS`, so only a group that says so, such as 9 with 400
  // days, is past it. `confirmedDaysAgo` is taken out of `given`, so it doesn't end up in the
  // group, and what remains is spread last to win over the defaults.
  const group = (
    id: number,
    name: string,
    region: string | null,
    { confirmedDaysAgo = (id * 7) % 90, ...given }: Line = {},
  ): Group => ({
    id,
    name,
    region,
    description: '',
    email: '',
    fellowship: 'AH',
    founded_on: null,
    confirmedAt: confirmedDaysAgo === null ? null : now - confirmedDaysAgo * DAY_MS,
    status: 'active',
    status_note: '',
    suspended_until: null,
    movedToGroupId: null,
    ...given,
  });

  // Groups 51 to 54 cover the statuses other than active. 51, 52 and 53 still have active slots,
  // which is what makes `noticeOf` report the group's status. Group 54 stays suspended though its
  // day passed 20 days ago: nothing here changes a status by date.
  return [
    group(1, 'Pierwszy Krok', 'mazowieckie', {
      description:
        'Jesteśmy dla tych, którzy przychodzą pierwszy raz. Nie musisz nic mówić, możesz tylko posłuchać.',
      email: 'pierwszy.krok@grupy.example',
      founded_on: '2009-03-02',
    }),
    group(2, 'Otwarte Drzwi', 'mazowieckie', {
      description: 'Raz w tygodniu zapraszamy także bliskich.',
      email: 'otwarte.drzwi@grupy.example',
    }),
    group(3, 'Spokojna Przystań', 'mazowieckie'),
    group(4, 'Nocna Zmiana', 'mazowieckie', {
      description: 'Dla tych, którym najtrudniej jest wieczorem.',
    }),
    group(5, 'Pod Lipą', 'mazowieckie', { email: 'pod.lipa@grupy.example' }),
    group(6, 'Nowa Droga', 'mazowieckie'),
    group(7, 'Wytrwałość', 'mazowieckie'),
    group(8, 'Cisza', 'mazowieckie'),
    group(9, 'Odwaga', 'mazowieckie', { confirmedDaysAgo: 400 }),
    group(10, 'Nad Wisłą', 'mazowieckie', { confirmedDaysAgo: null }),
    group(11, 'Nowy Początek', 'pomorskie', {
      description: 'Spotykamy się od 2012 roku. Po mitingu zostajemy na herbatę.',
      email: 'nowy.poczatek@grupy.example',
      // Its anniversary is always close.
      founded_on: `2012-${dayKey(now + 3 * DAY_MS, 'Europe/Warsaw').slice(5)}`,
    }),
    group(12, 'Latarnia', 'pomorskie'),
    group(13, 'Molo', 'pomorskie'),
    group(14, 'Bryza', 'pomorskie'),
    group(15, 'Kazimierz', 'małopolskie', { email: 'kazimierz@grupy.example' }),
    group(16, 'Spokój', 'małopolskie'),
    group(17, 'Jedność', 'małopolskie'),
    group(18, 'Halny', 'małopolskie'),
    group(19, 'Włókniarze', 'łódzkie'),
    group(20, 'Park', 'łódzkie'),
    group(21, 'Światełko', 'łódzkie'),
    group(22, 'Most', 'dolnośląskie', { email: 'most@grupy.example' }),
    group(23, 'Tum', 'dolnośląskie'),
    group(24, 'Wyjście', 'dolnośląskie'),
    group(25, 'Wolność', 'wielkopolskie'),
    group(26, 'Rataje', 'wielkopolskie'),
    group(27, 'Tarcza', 'wielkopolskie'),
    group(28, 'Port', 'zachodniopomorskie'),
    group(29, 'Fala', 'zachodniopomorskie'),
    group(30, 'Brda', 'kujawsko-pomorskie'),
    group(31, 'Pod Gwiazdami', 'kujawsko-pomorskie'),
    group(32, 'Brama', 'lubelskie', { fellowship: 'AA' }),
    group(33, 'Dwunastka', 'podlaskie', { fellowship: 'AA' }),
    group(34, 'Szyb', 'śląskie'),
    group(35, 'Aleja', 'śląskie'),
    group(36, 'Podkarpacie', 'podkarpackie'),
    group(37, 'Kadzielnia', 'świętokrzyskie'),
    group(38, 'Jeziora', 'warmińsko-mazurskie'),
    group(39, 'Odra', 'opolskie'),
    group(40, 'Winnica', 'lubuskie'),
    group(41, 'Polska Grupa w Londynie', null),
    group(42, 'Polska Grupa w Berlinie', null),
    group(43, 'Polonia Nowy Jork', null),
    group(44, 'Zawsze Ktoś Jest', null, {
      description:
        'Co dwie godziny, przez całą dobę. Kamera może być wyłączona, imię możesz zmyślić.',
      email: 'zawsze@grupy.example',
    }),
    group(45, 'One Day', null, { description: 'An English-speaking meeting from Warsaw.' }),
    group(46, 'Надія', null, { description: 'Зустріч українською мовою.' }),
    group(51, 'Kotwica', 'pomorskie', {
      status: 'suspended',
      status_note: 'Remont sali. Do tego czasu zapraszamy do grupy Latarnia.',
      suspended_until: new Date(now + 60 * DAY_MS).toISOString().slice(0, 10),
    }),
    group(54, 'Przerwa', 'pomorskie', {
      status: 'suspended',
      status_note: 'Wracamy po wakacjach.',
      suspended_until: new Date(now - 20 * DAY_MS).toISOString().slice(0, 10),
    }),
    group(52, 'Stara Praga', 'mazowieckie', {
      status: 'moved',
      status_note: 'Połączyliśmy się z grupą Spokojna Przystań.',
      movedToGroupId: 3,
    }),
    group(53, 'Zacisze', 'łódzkie', { status: 'closed', status_note: 'Dziękujemy za te lata.' }),
  ];
}
