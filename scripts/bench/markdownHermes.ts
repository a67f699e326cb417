/*
 * Prints how many times longer the app's own Markdown parser takes than commonmark for the same
 * article, which mixes headings, lists, links, emphasis and a quote.
 */
import { Parser } from 'commonmark';
import { parseMarkdown } from '../../src/frame/markdown/parseMarkdown';
import { timesAsLong } from './timesAsLong';

declare const print: (value: number) => void;

const LENGTH = 28_000;
const SECTION = `## Kiedy przychodzi ochota na grę

Ochota przychodzi **nagle** i wydaje się, że będzie trwała bez końca. Zwykle mija po kwadransie,
o ile nie zostaniesz z nią *sam na sam*. Zadzwoń do kogoś, wyjdź z domu, zjedz coś ciepłego.

- Odłóż telefon do innego pokoju.
- Zadzwoń do kogoś z [grupy](https://example.org/grupa).
- Poczekaj kwadrans i dopiero potem zdecyduj, co dalej.

> Nie muszę wygrać z całym życiem. Wystarczy, że dziś nie zagram.

### Co pomaga następnego dnia

1. Powiedz o tym na mitingu, zanim zaczniesz się z tego tłumaczyć.
2. Zapisz, o której godzinie było najtrudniej.

`;
/**
 * Rounding up gives enough text, and the cut makes it exactly 28,000 characters, even in the
 * middle of a section.
 */
const article = SECTION.repeat(Math.ceil(LENGTH / SECTION.length)).slice(0, LENGTH);

function tenTimes(task: () => void) {
  // Repeated, since the clock behind it counts whole milliseconds only.
  for (let i = 0; i < 10; i++) task();
}

print(
  timesAsLong(
    () => tenTimes(() => parseMarkdown(article)),
    () => tenTimes(() => new Parser().parse(article)),
  ),
);
