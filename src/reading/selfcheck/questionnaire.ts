import { inlineText } from '@/frame/markdown/inlineText';
import { type MarkdownBlock, parseMarkdown } from '@/frame/markdown/parseMarkdown';
import type { ContentArticle, ContentSource } from '../materials/contentSet';
import { clean } from '../speech/chunks';

/** The article that is also a questionnaire, if it is written as one. */
const SELFCHECK_SLUG = '20-pytan';
const MIN_QUESTIONS = 5;
const MAX_QUESTIONS = 40;
const MAX_QUESTION_LENGTH = 300;

export interface Questionnaire {
  /** Plain text. */
  intro: string;
  questions: { text: string; isCrisis: boolean }[];
  /** Markdown. */
  closing: string;
}

export function articleQuestionnaire(
  article: ContentArticle | undefined,
  source: ContentSource | undefined,
): Questionnaire | null {
  const isSelfcheck = article?.slug === SELFCHECK_SLUG && source?.mode === 'full';
  return isSelfcheck ? parseQuestionnaire(article.body ?? '') : null;
}

/**
 * Null for a text that isn't a questionnaire: questions numbered without a gap, each asked in one
 * line, and at least one of them about suicide, so that no answer to it goes by without help.
 */
export function parseQuestionnaire(body: string): Questionnaire | null {
  const blocks = parseMarkdown(body);
  const at = blocks.findIndex(isNumbered);
  const list = blocks[at];
  if (list?.type !== 'list' || blocks.slice(at + 1).some(isNumbered)) return null;

  const questions = list.items.map((item) => {
    const text = clean(inlineText(item));
    return { text, isCrisis: isCrisisQuestion(text) };
  });
  const end = endOfNumbers(body, questions.length);
  const isSound =
    end !== null &&
    questions.length >= MIN_QUESTIONS &&
    questions.length <= MAX_QUESTIONS &&
    questions.every(({ text }) => text !== '' && text.length <= MAX_QUESTION_LENGTH) &&
    questions.some(({ isCrisis }) => isCrisis);
  if (!isSound) return null;

  const paragraphs = blocks
    .slice(0, at)
    .map((block) => (block.type === 'paragraph' ? clean(inlineText(block.inline)) : ''));
  return { intro: paragraphs.filter(Boolean).join('\n\n'), questions, closing: end };
}

const isNumbered = (block: MarkdownBlock) => block.type === 'list' && block.ordered;

/** What follows the last question; null when the questions aren't numbered 1, 2, 3 and so on. */
function endOfNumbers(body: string, count: number): string | null {
  const lines = body.split(/\r\n|\r|\n/).map((line) => line.trim());
  const numbers = lines.map((line) => /^([0-9]{1,9})\. [^ \t]/.exec(line)?.[1]);
  const written = numbers.filter((number) => number !== undefined).map(Number);
  if (written.length !== count || written.some((number, index) => number !== index + 1))
    return null;
  const last = numbers.reduce((found, number, index) => (number === undefined ? found : index), -1);
  return lines
    .slice(last + 1)
    .join('\n')
    .trim();
}

export function isCrisisQuestion(text: string): boolean {
  const plain = text.normalize('NFC').toLowerCase();
  return /samob[oó]j|autodestrukc|odebra\p{L}* sobie życi|skończyć ze sobą/u.test(plain);
}
