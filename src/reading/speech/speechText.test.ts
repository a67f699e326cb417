/*
 * Checks how plain text is cut into pieces for a speech engine, and how articles and readings
 * become speech records. `toChunks` is tried alone on cases around its limits; the record tests
 * then go through Markdown, added stops and the modes that yield nothing. The digest is compared
 * with exact values, so a change in how chunks are joined or hashed shows up here.
 */
import { expect, test } from 'vitest';
import { textDigest, toChunks } from './chunks';
import { articleSpeech, readingSpeech } from './speechText';

/** Long enough for its sentences to be spoken one by one. */
const FILLER = `${'słowo '.repeat(35)}koniec.`;

// The filler has 217 characters, which lifts a text over the 200 up to which a paragraph stays
// whole; the first case has 199. "(np." is cut off because the bracket makes it differ from the
// listed abbreviation. In the limit case the blank at index 400 is still found, so the cut leaves
// 400 letters.
test.each([
  [
    'short sentences up to 200 letters',
    'Ala ma. '.repeat(25).trim(),
    ['Ala ma. '.repeat(25).trim()],
  ],
  [
    'an abbreviation and a number',
    `${FILLER} O godz. 18. Potem kawa.`,
    [FILLER, 'O godz. 18. Potem kawa.'],
  ],
  ['an abbreviation in capitals', `${FILLER} NP. Jan. Dalej.`, [FILLER, 'NP. Jan.', 'Dalej.']],
  [
    'an abbreviation behind a bracket',
    `${FILLER} To (np. Jan) idzie.`,
    [FILLER, 'To (np.', 'Jan) idzie.'],
  ],
  ['a bracket after the stop', `${FILLER} (To 18.) Dalej`, [FILLER, '(To 18.)', 'Dalej']],
  ['a quotation', `${FILLER} Tak! „Cytat”. a dalej`, [FILLER, 'Tak!', '„Cytat”. a dalej']],
  ['a word without an end', 'a'.repeat(401), ['a'.repeat(400), 'a']],
  ['a blank at the very limit', `${'a'.repeat(400)} b`, ['a'.repeat(400), 'b']],
  ['lines and white space', ' a\u00a0 b\t\n\n\n \nc', ['a b', 'c']],
])('%s', (_, text, chunks) => {
  expect(toChunks(text)).toEqual(chunks);
});

test('the digest is the same on every phone', () => {
  // The part before the colon is the number of chunks, the rest the hash in hexadecimal.
  expect(textDigest(['abc'])).toBe('1:1a47e90b');
  expect(textDigest(['abc', 'def'])).toBe('2:470cb0c2');
});

test('an article is read without its marks, each block and item by itself', () => {
  // The list starts at 12 and counts on from there, so the item written as "1." is spoken as 13.
  // Headings and items get a stop where they have none, while the quote stays as written.
  const body =
    '## Po *co*\n\nCzytaj [tutaj](https://example.org).\n\n12. raz\n1. dwa!\n\n- trzy\n\n> cytat';
  expect(articleSpeech({ id: 7, title: ' Tytuł ', body }, 'full', { protected: true })).toEqual({
    target: { kind: 'article', id: 7 },
    chunks: ['Tytuł.', 'Po co.', 'Czytaj tutaj.', '12. raz.', '13. dwa!', 'trzy.', 'cytat'],
    digest: expect.stringMatching(/^7:/),
    protected: true,
  });
});

test('a reading begins with its series, and says when it stands in for another day', () => {
  const reading = {
    seriesName: 'Seria',
    title: 'Czy już?',
    substitutionNote: '(z 28 lutego)',
    subtitle: '',
    summary: 'Początek...',
  };
  expect(readingSpeech('a', '0229', reading, 'excerpt')?.chunks).toEqual([
    'Seria.',
    'Czy już?',
    '(z 28 lutego).',
    'Początek...',
  ]);
  // Headings alone make no record. The full mode needs a body, which this reading lacks, and a
  // link-only text has no content to speak.
  expect(readingSpeech('a', '0229', { ...reading, summary: '' }, 'excerpt')).toBeNull();
  expect(readingSpeech('a', '0229', reading, 'full')).toBeNull();
  expect(readingSpeech('a', '0229', reading, 'link_only')).toBeNull();
});
