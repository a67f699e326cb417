import { inlineText, itemTexts } from '@/frame/markdown/inlineText';
import { type MarkdownBlock, parseMarkdown } from '@/frame/markdown/parseMarkdown';
import { clean, textDigest, toChunks } from './chunks';

export type SpeechTarget =
  { kind: 'article'; id: number } | { kind: 'reading'; slug: string; mmdd: string };

/** One text, ready to be read aloud. */
export interface SpeechRecord {
  target: SpeechTarget;
  /** Spoken one by one; never an empty list. */
  chunks: string[];
  /** Tells whether the text has changed since the listener stopped in it. */
  digest: string;
  /** The text is only for whoever is signed in. */
  protected?: true;
}

type Mode = 'full' | 'excerpt' | 'link_only';

/** Markdown for a "full" text, a plain beginning for an "excerpt". */
interface Content {
  body?: string | null;
  summary?: string | null;
}

export function targetKey(target: SpeechTarget): string {
  return target.kind === 'article'
    ? `article:${target.id}`
    : `reading:${target.slug}:${target.mmdd}`;
}

/** Null where the app holds nothing of the text that could be read aloud. */
export function articleSpeech(
  article: Content & { id: number; title: string },
  mode: Mode,
  options: { protected?: boolean } = {},
): SpeechRecord | null {
  const target = { kind: 'article', id: article.id } as const;
  const record = speech(target, [article.title], spokenContent(article, mode));
  return record && options.protected ? { ...record, protected: true } : record;
}

interface SpokenReading extends Content {
  seriesName: string;
  title: string;
  /** Says that the reading stands in for another day's. */
  substitutionNote: string | null;
  subtitle?: string;
}

export function readingSpeech(
  slug: string,
  mmdd: string,
  reading: SpokenReading,
  mode: Mode,
): SpeechRecord | null {
  const { seriesName, title, substitutionNote, subtitle } = reading;
  const headings = [seriesName, title, substitutionNote ?? '', subtitle ?? ''];
  return speech({ kind: 'reading', slug, mmdd }, headings, spokenContent(reading, mode));
}

function spokenContent({ body, summary }: Content, mode: Mode): string | null {
  if (mode === 'full' && body != null) return markdownToPlain(body);
  return mode === 'excerpt' && summary ? clean(summary) : null;
}

function speech(
  target: SpeechTarget,
  headings: string[],
  content: string | null,
): SpeechRecord | null {
  if (content === null) return null;
  const chunks = toChunks([...headings.map(withStop), content].join('\n\n'));
  return chunks.length > 0 ? { target, chunks, digest: textDigest(chunks) } : null;
}

/** A voice pauses only at a stop, and headings and list items tend to have none. */
function withStop(text: string): string {
  const cleaned = clean(text);
  return cleaned === '' || /[.!?…:;]$/.test(cleaned) ? cleaned : `${cleaned}.`;
}

function markdownToPlain(source: string): string {
  return parseMarkdown(source).flatMap(spokenTexts).join('\n\n');
}

function spokenTexts(block: MarkdownBlock): string[] {
  switch (block.type) {
    case 'heading':
      return [withStop(inlineText(block.inline))];
    case 'paragraph':
      return [clean(inlineText(block.inline))];
    case 'list':
      return itemTexts(block).map(withStop);
    case 'quote':
      return block.paragraphs.map((paragraph) => clean(inlineText(paragraph)));
  }
}
