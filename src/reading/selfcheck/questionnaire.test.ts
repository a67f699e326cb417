/*
 * Checks which Markdown texts count as a questionnaire and how one is split into introduction,
 * questions and closing part. `numbered` builds the lists, and by default its first question is a
 * crisis one, so that a rejected text fails for the reason its case names.
 */
import { expect, test } from 'vitest';
import { isCrisisQuestion, parseQuestionnaire } from './questionnaire';

const CRISIS = 'Czy myślisz o odebraniu sobie życia?';

/** Numbered questions; those not given are plain ones. */
function numbered(count: number, given: Record<number, string> = { 1: CRISIS }): string {
  // The keys count from 1, like the written numbers. Passing `given` replaces the default, so a
  // caller that still needs a crisis question must include it.
  const questions = Array.from({ length: count }, (_, at) => given[at + 1] ?? `Pytanie ${at + 1}?`);
  return questions.map((question, at) => `${at + 1}. ${question}`).join('\n');
}

test('a questionnaire has an introduction, questions and what comes after them', () => {
  // Both kinds of line ending occur here. The heading and the quote before the list are dropped,
  // since only paragraphs make up the introduction.
  const body = `## Wstęp\n\nPierwszy *akapit*.\n\n> cytat\n\nDrugi\nakapit.\r\n\r\n${numbered(5, {
    2: '**Czy** [ktoś](https://example.org) pyta?',
    5: CRISIS,
  })}\n\n## Dalej\n- **raz**\n`;
  expect(parseQuestionnaire(body)).toEqual({
    intro: 'Pierwszy akapit.\n\nDrugi akapit.',
    questions: ['Pytanie 1?', 'Czy ktoś pyta?', 'Pytanie 3?', 'Pytanie 4?', CRISIS].map(
      (text, at) => ({ text, isCrisis: at === 4 }),
    ),
    closing: '## Dalej\n- **raz**',
  });
});

// The limits are 5 to 40 questions of up to 300 characters, so 4, 41 and 301 each lie just
// outside. The gap reads 1, 2, 3, 5, 5.
test.each([
  ['four questions', numbered(4)],
  ['too many questions', numbered(41)],
  ['a gap in the numbers', numbered(5).replace('4.', '5.')],
  ['a break between questions', numbered(6).replace('\n4.', '\n\n4.')],
  ['a second numbered list', `${numbered(5)}\n\ntekst\n\n1. raz`],
  ['a question that nobody reads to its end', numbered(5, { 1: CRISIS, 2: 'a'.repeat(301) })],
  ['no question about suicide', numbered(20, {})],
])('%s: no questionnaire', (_, body) => {
  expect(parseQuestionnaire(body)).toBeNull();
});

test('a question about suicide is known by its words', () => {
  // Capitals and missing Polish accents must not hide a question. The last entry writes "ó" as two
  // code points, which match only after normalising to NFC.
  const crisis = [
    'Masz myśli SAMOBÓJCZE?',
    'Myslisz o samobojstwie?',
    'Chcesz odebrać sobie życie?',
    'Chcesz skończyć ze sobą?',
    'samobo\u0301jstwo',
  ];
  expect(crisis.filter((text) => !isCrisisQuestion(text))).toEqual([]);
  // A form of "odebrać" isn't enough by itself; "sobie życi" has to follow.
  expect(isCrisisQuestion('Czy odebrano Ci prawo jazdy?')).toBe(false);
});
