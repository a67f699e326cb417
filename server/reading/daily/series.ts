import { daysOfYear, toMmdd } from '../../../src/frame/time/mmdd';
import { readPieces, readSentences } from './texts';

export interface Reading {
  month: number;
  day: number;
  title: string;
  source_url: string;
  subtitle?: string;
  /** Markdown, the whole text; only in a "full" series. */
  body?: string;
  /** Plain text, how it begins; only in an "excerpt" series. */
  summary?: string;
}

export interface Series {
  slug: string;
  name: string;
  link: string;
  rights_owner: string;
  mode: 'full' | 'excerpt' | 'link_only';
  default_enabled: boolean;
  readings: Reading[];
}

const LEAP_YEAR = 2028;
const COMMON_YEAR = 2027;

/** Takes turns through the list, from its start again after its end. */
const turnOf = <Item>(items: Item[], index: number) => items[index % items.length] as Item;

const placed = (link: string, day: { month: number; day: number }) => ({
  ...day,
  source_url: `${link}/${toMmdd(day)}`,
});

/**
 * A text for each day and, under it, something to do. There are fewer of both than days, but they
 * come round at different times, so no day of the year is like another.
 */
function morningCoffee(): Series {
  const link = 'https://example.org/poranna-kawa';
  const pieces = readPieces('poranna-kawa.md');
  const forAnyDay = pieces.filter(({ day }) => !day);
  const tasks = readSentences('na-dzis.md');
  return {
    slug: 'poranna-kawa',
    name: 'Poranna kawa',
    link,
    rights_owner: 'Autorzy „Porannej kawy”',
    mode: 'full',
    default_enabled: true,
    readings: daysOfYear(LEAP_YEAR).map((day, index) => {
      const own = pieces.find((piece) => piece.day === toMmdd(day));
      const { title, subtitle, text } = own ?? turnOf(forAnyDay, index);
      const body = `${text}\n\n**Na dziś:** ${turnOf(tasks, index)}`;
      return { ...placed(link, day), title, subtitle, body };
    }),
  };
}

/** Beginnings of letters; nobody wrote one for 29 February. */
function lettersToMyself(): Series {
  const link = 'https://example.org/listy-do-siebie';
  const letters = readPieces('listy-do-siebie.md');
  return {
    slug: 'listy-do-siebie',
    name: 'Listy do siebie',
    link,
    rights_owner: 'Grupa „Nowy Początek” w Gdańsku',
    mode: 'excerpt',
    default_enabled: true,
    readings: daysOfYear(COMMON_YEAR).map((day, index) => {
      const { title, subtitle, text } = turnOf(letters, index);
      return { ...placed(link, day), title, subtitle, summary: text };
    }),
  };
}

/** Only questions, and none for the last days of a month. */
function eveningQuestion(): Series {
  const link = 'https://example.org/pytanie-na-wieczor';
  const questions = readSentences('pytanie-na-wieczor.md');
  return {
    slug: 'pytanie-na-wieczor',
    name: 'Pytanie na wieczór',
    link,
    rights_owner: 'Pracownia Wieczorna',
    mode: 'link_only',
    default_enabled: false,
    readings: daysOfYear(COMMON_YEAR)
      .filter(({ day }) => day <= 28)
      .map((day, index) => ({ ...placed(link, day), title: turnOf(questions, index) })),
  };
}

export const startingSeries = (): Series[] => [
  morningCoffee(),
  lettersToMyself(),
  eveningQuestion(),
];
