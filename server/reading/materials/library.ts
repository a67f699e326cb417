/*
 * Turns the `shelves` table and the text files beside it into one starting library. A shelf
 * becomes a category, each text on it an article, and their places in the table give the ids and
 * the order. The source paired with a text supplies the link, and its mode decides how much of the
 * file goes into the article. Each call reads the files again and builds new categories and
 * articles, but the source objects are shared between calls.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type {
  ContentArticle,
  ContentCategory,
  ContentSource,
} from '../../../src/reading/materials/contentSet';

/** The public texts and the account-only chapters alike: who may read what is decided later. */
interface Library {
  categories: ContentCategory[];
  sources: ContentSource[];
  articles: ContentArticle[];
}

const ourGroup: ContentSource = {
  id: 1,
  name: 'Zeszyty Nowego Początku',
  link: 'https://example.org/zeszyty',
  rights_owner: 'Grupa „Nowy Początek” w Gdańsku',
  mode: 'full',
  audio_allowed: true,
};

const eveningWorkshop: ContentSource = {
  id: 2,
  name: 'Pracownia Wieczorna',
  link: 'https://example.org/pracownia',
  rights_owner: 'Pracownia Wieczorna',
  mode: 'excerpt',
  audio_allowed: true,
};

const calmWallet: ContentSource = {
  id: 3,
  name: 'Spokojny Portfel',
  link: 'https://example.org/portfel',
  rights_owner: 'Redakcja „Spokojnego Portfela”',
  mode: 'link_only',
  audio_allowed: false,
};

/**
 * Here `texts` holds what the category itself doesn't carry; `startingLibrary` takes it off again
 * before the category goes out.
 */
interface Shelf extends Omit<ContentCategory, 'id' | 'order'> {
  /** Each by the name of its file. */
  texts: [slug: string, source: ContentSource][];
}

/**
 * Add new shelves at the end: one put in between moves the ids of all categories and articles
 * after it. A shelf without texts still becomes a category.
 */
const shelves: Shelf[] = [
  {
    slug: 'dla-nowych',
    name: 'Dla nowych',
    texts: [
      ['pierwszy-tydzien', ourGroup],
      ['pierwszy-miting', ourGroup],
      ['20-pytan', ourGroup],
      ['jak-poprosic-o-sponsorowanie', ourGroup],
    ],
  },
  {
    slug: 'trudne-chwile',
    name: 'Na trudne chwile',
    texts: [
      ['kiedy-przychodzi-ochota', ourGroup],
      ['dzien-wyplaty', ourGroup],
      ['po-powrocie-do-gry', eveningWorkshop],
    ],
  },
  {
    slug: 'bliscy-i-pieniadze',
    name: 'Bliscy i pieniądze',
    texts: [
      ['rozmowa-z-bliskimi', ourGroup],
      ['lista-dlugow', ourGroup],
      ['kalkulator-domowego-budzetu', calmWallet],
    ],
  },
  {
    slug: 'nasze-historie',
    name: 'Nasze historie',
    requires_account: true,
    texts: [
      ['historia-marka', ourGroup],
      ['historia-ewy', ourGroup],
      ['historia-pawla', ourGroup],
    ],
  },
  {
    slug: 'zeszyt-pracy',
    name: 'Zeszyt do pracy we dwoje',
    requires_account: true,
    requires_verification: true,
    texts: [
      ['zeszyt-poczatek', ourGroup],
      ['zeszyt-dzien-z-gra', ourGroup],
      ['zeszyt-rachunek', ourGroup],
    ],
  },
  { slug: 'listy-bliskich', name: 'Listy od bliskich', requires_account: true, texts: [] },
];

/**
 * Article ids join the shelf's number and the text's place. `lista-dlugow` is second on the third
 * shelf, so it gets (2 + 1) * 100 + 1 + 1 = 302 and category 3. Ids stay unique up to 100 texts a
 * shelf; with one more, the last would take the first id of the next shelf.
 */
export function startingLibrary(): Library {
  return {
    categories: shelves.map(({ texts, ...shelf }, index) => ({
      id: index + 1,
      ...shelf,
      order: index + 1,
    })),
    sources: [ourGroup, eveningWorkshop, calmWallet],
    articles: shelves.flatMap(({ texts }, shelf) =>
      texts.map(([slug, source], index) => ({
        id: (shelf + 1) * 100 + index + 1,
        category_id: shelf + 1,
        source_id: source.id,
        fellowship: null,
        slug,
        order: index + 1,
        link: `${source.link}/${slug}`,
        ...textOf(slug, source.mode),
      })),
    ),
  };
}

/** A file has "# Title", a paragraph that sums the text up, and then the text itself. */
function textOf(slug: string, mode: ContentSource['mode']) {
  // Every slug needs its file, even one of a `link_only` source, because the title comes from
  // there; a missing file throws and no library is built.
  const file = readFileSync(join(__dirname, 'texts', `${slug}.md`), 'utf8').trim();
  // The parts are told apart by one empty line between them, so a summary of two paragraphs would
  // lose its second one to the body.
  const [heading = '', summary = '', ...paragraphs] = file.split('\n\n');
  const title = heading.replace('# ', '');
  if (mode === 'link_only') return { title };
  return mode === 'excerpt'
    ? { title, summary }
    : { title, summary, body: paragraphs.join('\n\n') };
}
