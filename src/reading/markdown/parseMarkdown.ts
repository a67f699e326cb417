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
  | { type: 'list'; ordered: boolean; items: InlineNode[][] }
  | { type: 'quote'; paragraphs: InlineNode[][] };

export interface MarkdownOptions {
  /** With links off their source form is plain text. */
  links?: boolean | null;
}

/** What the lines before may still be joined by. */
type OpenBlock =
  | { type: 'paragraph'; lines: string[] }
  | { type: 'list'; ordered: boolean; items: string[] }
  | { type: 'quote'; paragraphs: string[][] };

/**
 * The lookahead checks the next character without taking it, so the match is the bare prefix. With
 * two spaces after the marks, or no text, the line is an ordinary paragraph line.
 */
const HEADING = /^(##|###) (?=[^ \t])/;
const BULLET = /^[-*] (?=[^ \t])/;
/**
 * The number only marks the item and isn't kept: '7. x' becomes the ordered item 'x'.
 */
const NUMBER = /^[0-9]{1,9}\. (?=[^ \t])/;

/**
 * Goes line by line and gathers raw text in `open` until a line of another kind, a blank line or
 * the end closes the block. Inline markup is parsed only then, so bold may begin on one line of a
 * paragraph and end on the next.
 */
export function parseMarkdown(source: string, options?: MarkdownOptions): MarkdownBlock[] {
  // Null counts as not given; only an explicit false turns links off.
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
      // The level is also the number of marks, so `level + 1` cuts off the marks and the space: 3
      // characters for level 2, 4 for level 3.
      const level = heading === '## ' ? 2 : 3;
      blocks.push({
        type: 'heading',
        level,
        inline: parseInlineText(line.slice(level + 1), links),
      });
    } else if (item) {
      const ordered = !bullet;
      // A change between bullets and numbers starts a new list, since one block holds a single
      // `ordered`.
      if (open?.type !== 'list' || open.ordered !== ordered) {
        close();
        open = { type: 'list', ordered, items: [] };
      }
      open.items.push(line.slice(item.length));
    } else if (line.startsWith('>')) {
      if (open?.type !== 'quote') {
        close();
        open = { type: 'quote', paragraphs: [[]] };
      }
      const text = trimBlanks(line.slice(1));
      // A bare '>' begins a new paragraph within the same quote: '> a', '>', '> b' gives [['a'],
      // ['b']]. Repeated ones leave empty entries, which `closedBlock` filters out.
      if (text) open.paragraphs.at(-1)?.push(text);
      else open.paragraphs.push([]);
    } else {
      if (open?.type !== 'paragraph') {
        close();
        open = { type: 'paragraph', lines: [] };
      }
      open.lines.push(line);
    }
  }
  // The last block may have no blank line after it and would be lost without this.
  close();
  return blocks;
}

function closedBlock(open: OpenBlock, links: boolean): MarkdownBlock | null {
  const joined = (lines: string[]) => parseInlineText(lines.join(' '), links);
  switch (open.type) {
    case 'paragraph':
      return { type: 'paragraph', inline: joined(open.lines) };
    case 'list': {
      const items = open.items.map((item) => parseInlineText(item, links));
      return { type: 'list', ordered: open.ordered, items };
    }
    case 'quote': {
      const paragraphs = open.paragraphs.filter((lines) => lines.length > 0).map(joined);
      // A quote made only of bare '>' lines gives null, and `close` then adds no block.
      return paragraphs.length > 0 ? { type: 'quote', paragraphs } : null;
    }
  }
}

/**
 * Moves `at` through the text, gathering plain characters in `literal` until a link, bold or
 * italic is complete. What is enclosed is parsed by a further call on a shorter text, so the
 * recursion ends.
 */
function parseInlineText(text: string, links: boolean): InlineNode[] {
  const nodes: InlineNode[] = [];
  let literal = '';
  let at = 0;

  // The gathered text goes out before the node, which keeps the order of the source.
  const emit = (node: InlineNode, next: number) => {
    if (literal) nodes.push({ t: 'text', v: literal });
    literal = '';
    nodes.push(node);
    at = next;
  };

  while (at < text.length) {
    // Must come before the tests for links and marks, so that an escaped '*' or '[' stays text;
    // the backslash itself is dropped.
    if (isEscape(text, at)) {
      literal += text[at + 1];
      at += 2;
      continue;
    }
    const link = links && text[at] === '[' ? linkAt(text, at) : null;
    if (link) {
      emit(link.node, link.end);
      continue;
    }
    // The pair is tested first, or bold would be taken for an italic.
    const mark = text.startsWith('**', at) ? '**' : text[at] === '*' ? '*' : null;
    if (!mark) {
      literal += text[at];
      at += 1;
      continue;
    }
    const start = at + mark.length;
    const end = closingMark(text, start, mark);
    const enclosed = end === -1 ? '' : text.slice(start, end);
    // Blanks just inside the marks, or nothing between them, make the mark plain text: in '2 * 3 *
    // 4' the enclosed ' 3 ' fails, so both asterisks stay.
    if (enclosed && enclosed === trimBlanks(enclosed)) {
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

/** Where the next mark of this kind stands; a pair of asterisks never closes an italic. */
function closingMark(text: string, from: number, mark: '*' | '**'): number {
  let at = from;
  while (at < text.length) {
    const found = text.startsWith('**', at) ? '**' : text[at];
    if (found === mark) return at;
    // A pair is passed as a whole: in '*a **b** c*' the search for '*' skips the pairs at 3 and 6
    // and returns 10. An escaped character is passed together with its backslash.
    at += found === '**' || isEscape(text, at) ? 2 : 1;
  }
  return -1;
}

/**
 * On null the caller keeps the '[' as text and goes on from the next character, so marks inside a
 * failed link still count.
 */
function linkAt(text: string, start: number): { node: InlineNode; end: number } | null {
  const labelEnd = closingBracket(text, start, '[', ']');
  if (labelEnd === -1 || text[labelEnd + 1] !== '(') return null;
  const targetEnd = closingBracket(text, labelEnd + 1, '(', ')');
  if (targetEnd === -1) return null;

  const label = text.slice(start + 1, labelEnd);
  const target = text.slice(labelEnd + 2, targetEnd);
  // Escapes are resolved before the check, so `isHttpsUrl` judges the same address that ends up in
  // `href`.
  const href = target.replace(ESCAPES, '$1');
  if (trimBlanks(label) === '' || /[ \t]/.test(target) || !isHttpsUrl(href)) return null;
  // The label is parsed with links off, so no link can hold another.
  return { node: { t: 'link', href, c: parseInlineText(label, false) }, end: targetEnd + 1 };
}

/** The bracket that matches the opening one at `start`. */
function closingBracket(text: string, start: number, opening: string, closing: string): number {
  let depth = 0;
  // The first step counts the opening bracket itself, so depth is back at 0 only at its partner:
  // '[a[b]]' gives 5. Escaped brackets are skipped and don't count.
  for (let at = start; at < text.length; at += isEscape(text, at) ? 2 : 1) {
    if (text[at] === opening) depth += 1;
    if (text[at] === closing) depth -= 1;
    if (depth === 0) return at;
  }
  return -1;
}

/** A backslash before ASCII punctuation. */
const ESCAPES = /\\([!-/:-@[-`{-~])/g;
/**
 * Has no `g` flag, because `test` on a global pattern remembers its position from one call to the
 * next.
 */
const PUNCTUATION = /^[!-/:-@[-`{-~]$/;

function isEscape(text: string, at: number): boolean {
  // A backslash at the very end has nothing after it, so the empty string fails the test and the
  // backslash stays text.
  return text[at] === '\\' && PUNCTUATION.test(text[at + 1] ?? '');
}

/** Only spaces and tabs: a line that holds a no-break space is not blank. */
function trimBlanks(text: string): string {
  return text.replace(/^[ \t]+|[ \t]+$/g, '');
}

/** Whether an address may be opened from a text: https, with something that can name a host. */
export function isHttpsUrl(value: string): boolean {
  // Looks only at the scheme, in either case, and at the one character after the two slashes; the
  // rest of the address isn't examined.
  return /^https:\/\/[^ \t/?#]/i.test(value);
}
