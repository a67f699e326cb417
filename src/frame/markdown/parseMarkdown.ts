/*
 * The small text format of all long texts: headings, paragraphs, flat lists and quotes, with
 * bold, italic and links inside them. Nothing nests across blocks, and whatever isn't markup
 * stays as it was written, so that every text parses.
 */

export type InlineNode =
  | { t: 'text'; v: string }
  | { t: 'bold'; c: InlineNode[] }
  | { t: 'italic'; c: InlineNode[] }
  | { t: 'link'; href: string; c: InlineNode[] };

export type MarkdownBlock =
  | { type: 'heading'; level: 2 | 3; inline: InlineNode[] }
  | { type: 'paragraph'; inline: InlineNode[] }
  /** `start` is the number written before the first item; those after it count on from there. */
  | { type: 'list'; ordered: boolean; start: number; items: InlineNode[][] }
  | { type: 'quote'; paragraphs: InlineNode[][] };

interface MarkdownOptions {
  /** With links off their source form is plain text. */
  links?: boolean | null;
}

/** What the lines before may still be joined by. */
type OpenBlock =
  | { type: 'paragraph'; lines: string[] }
  | { type: 'list'; ordered: boolean; start: number; items: string[] }
  | { type: 'quote'; paragraphs: string[][] };

const HEADING = /^(##|###) (?=[^ \t])/;
const BULLET = /^[-*] (?=[^ \t])/;
const NUMBER = /^[0-9]{1,9}\. (?=[^ \t])/;

export function parseMarkdown(source: string, options?: MarkdownOptions): MarkdownBlock[] {
  const links = options?.links ?? true;
  const blocks: MarkdownBlock[] = [];
  let open: OpenBlock | null = null;

  const close = () => {
    const block = open && closedBlock(open, links);
    if (block) blocks.push(block);
    open = null;
  };

  for (const untrimmed of source.split(/\r\n|\r|\n/)) {
    const line = trimBlanks(untrimmed);
    const heading = HEADING.exec(line)?.[0];
    const bullet = BULLET.exec(line)?.[0];
    const item = bullet ?? NUMBER.exec(line)?.[0];

    if (line === '') {
      close();
    } else if (heading) {
      close();
      const level = heading === '## ' ? 2 : 3;
      blocks.push({
        type: 'heading',
        level,
        inline: parseInlineText(line.slice(level + 1), links),
      });
    } else if (item) {
      const ordered = !bullet;
      if (open?.type !== 'list' || open.ordered !== ordered) {
        close();
        open = { type: 'list', ordered, start: ordered ? Number.parseInt(item, 10) : 1, items: [] };
      }
      open.items.push(line.slice(item.length));
    } else if (line.startsWith('>')) {
      if (open?.type !== 'quote') {
        close();
        open = { type: 'quote', paragraphs: [[]] };
      }
      const text = trimBlanks(line.slice(1));
      if (text) open.paragraphs[open.paragraphs.length - 1]?.push(text);
      else open.paragraphs.push([]);
    } else {
      if (open?.type !== 'paragraph') {
        close();
        open = { type: 'paragraph', lines: [] };
      }
      open.lines.push(line);
    }
  }
  close();
  return blocks;
}

function closedBlock(open: OpenBlock, links: boolean): MarkdownBlock | null {
  const joined = (lines: string[]) => parseInlineText(lines.join(' '), links);
  switch (open.type) {
    case 'paragraph':
      return { type: 'paragraph', inline: joined(open.lines) };
    case 'list':
      return { ...open, items: open.items.map((item) => parseInlineText(item, links)) };
    case 'quote': {
      const paragraphs = open.paragraphs.filter((lines) => lines.length > 0).map(joined);
      return paragraphs.length > 0 ? { type: 'quote', paragraphs } : null;
    }
  }
}

function parseInlineText(text: string, links: boolean): InlineNode[] {
  const nodes: InlineNode[] = [];
  const closings = links && text.includes('[') ? closingBrackets(text) : null;
  let literal = '';
  let at = 0;

  const emit = (node: InlineNode, next: number) => {
    if (literal) nodes.push({ t: 'text', v: literal });
    literal = '';
    nodes.push(node);
    at = next;
  };

  while (at < text.length) {
    const markup = nextMarkup(text, at);
    literal += text.slice(at, markup);
    at = markup;
    const link = closings && text[at] === '[' ? linkAt(text, at, closings) : null;
    if (link) {
      emit(link.node, link.end);
      continue;
    }
    if (isEscape(text, at)) {
      literal += text[at + 1];
      at += 2;
      continue;
    }
    const mark = text.startsWith('**', at) ? '**' : text[at] === '*' ? '*' : null;
    if (!mark) {
      literal += text[at] ?? '';
      at += 1;
      continue;
    }
    const start = at + mark.length;
    const end = closingMark(text, start, mark);
    const enclosed = end === -1 ? '' : text.slice(start, end);
    if (enclosed && !isBlank(enclosed[0]) && !isBlank(enclosed[enclosed.length - 1])) {
      const c = parseInlineText(enclosed, links);
      emit({ t: mark === '**' ? 'bold' : 'italic', c }, end + mark.length);
    } else {
      literal += mark;
      at = start;
    }
  }
  if (literal) nodes.push({ t: 'text', v: literal });
  return nodes;
}

const MARKUP = /[\\[*]/g;

function nextMarkup(text: string, from: number): number {
  MARKUP.lastIndex = from;
  return MARKUP.test(text) ? MARKUP.lastIndex - 1 : text.length;
}

/** Where the next mark of this kind stands; a pair of asterisks never closes an italic. */
function closingMark(text: string, from: number, mark: '*' | '**'): number {
  let at = nextMarkup(text, from);
  while (at < text.length) {
    const found = text.startsWith('**', at) ? '**' : text[at];
    if (found === mark) return at;
    at = nextMarkup(text, at + (found === '**' || isEscape(text, at) ? 2 : 1));
  }
  return -1;
}

function linkAt(
  text: string,
  start: number,
  closings: Map<number, number>,
): { node: InlineNode; end: number } | null {
  const labelEnd = closings.get(start);
  if (labelEnd === undefined || text[labelEnd + 1] !== '(') return null;
  const targetEnd = closings.get(labelEnd + 1);
  if (targetEnd === undefined) return null;

  const label = text.slice(start + 1, labelEnd);
  const href = text.slice(labelEnd + 2, targetEnd).replace(ESCAPES, '$1');
  if (trimBlanks(label) === '' || !isHttpsUrl(href)) return null;
  return { node: { t: 'link', href, c: parseInlineText(label, false) }, end: targetEnd + 1 };
}

/**
 * Each opening bracket's closing one, found in one pass: a search from every "[" would take
 * minutes on a text full of them. Round ones hold an address, so none reaches over a blank.
 */
function closingBrackets(text: string): Map<number, number> {
  const closings = new Map<number, number>();
  const square: number[] = [];
  let round: number[] = [];
  for (let at = 0; at < text.length; at += isEscape(text, at) ? 2 : 1) {
    const character = text[at];
    if (character === '[') square.push(at);
    else if (character === '(') round.push(at);
    else if (isBlank(character)) round = [];
    else if (character === ']' || character === ')') {
      const opening = (character === ']' ? square : round).pop();
      if (opening !== undefined) closings.set(opening, at);
    }
  }
  return closings;
}

/** A backslash before ASCII punctuation. */
const ESCAPES = /\\([!-/:-@[-`{-~])/g;
const PUNCTUATION = /^[!-/:-@[-`{-~]$/;

function isEscape(text: string, at: number): boolean {
  return text[at] === '\\' && PUNCTUATION.test(text[at + 1] ?? '');
}

/** Only spaces and tabs: a line that holds a no-break space is not blank. */
function isBlank(character: string | undefined): boolean {
  return character === ' ' || character === '\t';
}

function trimBlanks(text: string): string {
  let start = 0;
  let end = text.length;
  while (start < end && isBlank(text[start])) start += 1;
  while (end > start && isBlank(text[end - 1])) end -= 1;
  return text.slice(start, end);
}

/** Whether an address may be opened from a text: https, with something that can name a host. */
export function isHttpsUrl(value: string): boolean {
  return /^https:\/\/[^ \t/?#]/i.test(value);
}
