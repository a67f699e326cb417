/*
 * Checks the parser by flattening its result into short strings, one for a block, and comparing
 * them with lists written by hand. Two tables cover how lines become blocks and how marks inside a
 * paragraph become nodes; further tests cover the link switch, very long input and the address
 * check. The expected strings follow the notation of the two helpers, so a change there touches
 * nearly all the tables.
 */
import { expect, test } from 'vitest';
import { type InlineNode, isHttpsUrl, type MarkdownBlock, parseMarkdown } from './parseMarkdown';

/** One line a block: short enough to compare whole texts. */
function outline(source: string, links = true): string[] {
  return parseMarkdown(source, { links }).map(blockLine);
}

/**
 * The bar parts list items or quote paragraphs: "q 'a b' | '- c'" is one quote of two paragraphs,
 * the first joined from two lines.
 */
function blockLine(block: MarkdownBlock): string {
  const joined = (parts: InlineNode[][]) => parts.map(spans).join(' | ');
  switch (block.type) {
    case 'heading':
      return `h${block.level} ${spans(block.inline)}`;
    case 'paragraph':
      return `p ${spans(block.inline)}`;
    case 'list':
      // The start is shown for numbered lists only; for bullets the parser sets it to 1.
      return `${block.ordered ? `ol ${block.start}` : 'ul'} ${joined(block.items)}`;
    case 'quote':
      return `q ${joined(block.paragraphs)}`;
  }
}

/** Texts in quotes, so that neighbours that should be one text show. */
function spans(nodes: InlineNode[]): string {
  return nodes
    .map((node) => {
      if (node.t === 'text') return `'${node.v}'`;
      if (node.t === 'link') return `link<${node.href}>(${spans(node.c)})`;
      return `${node.t}(${spans(node.c)})`;
    })
    .join('');
}

// In "two kinds of list", both bullet signs continue one list, the number begins another, and the
// blank line ends that one, so "2. d" is a list of its own with start 2. Numbers may have nine
// digits, which is why the one with ten stays text.
test.each([
  ['nothing', ' \n\t\r\n', []],
  ['quote lines without text', '>\n> \n>', []],
  ['headings', '## Two\n### Three ##\ntext', ["h2 'Two'", "h3 'Three ##'", "p 'text'"]],
  ['no headings', '# a\n#### b\n##c\n##  d', ["p '# a #### b ##c ##  d'"]],
  ['all line breaks', 'a\r\nb\rc\nd\r\n\r\ne', ["p 'a b c d'", "p 'e'"]],
  ['a no-break space is text', 'a\n\u00a0\nb', ["p 'a \u00a0 b'"]],
  ['written numbers', '1. a\n2. b\n5. c', ["ol 1 'a' | 'b' | 'c'"]],
  ['a year that begins a line', '1989. Wtedy', ["ol 1989 'Wtedy'"]],
  ['no items', '1234567890. a\n1.  b\n-c', ["p '1234567890. a 1.  b -c'"]],
  ['two kinds of list', '- a\n* b\n1. c\n\n2. d', ["ul 'a' | 'b'", "ol 1 'c'", "ol 2 'd'"]],
  ['no lazy lines', 'a\n- b\nc\n> d\ne', ["p 'a'", "ul 'b'", "p 'c'", "q 'd'", "p 'e'"]],
  ['quote paragraphs', '>\n> a\n>b\n>\n>\n> - c', ["q 'a b' | '- c'"]],
])('blocks: %s', (_, source, expected) => {
  expect(outline(source)).toEqual(expected);
});

// Marks that enclose nothing, or have a blank just inside them, stay as text. In the case with an
// escaped asterisk, the search for the closing pair skips the backslash with the asterisk after
// it, passes the lone one that follows, and ends at the last two.
test.each([
  ['a **b** c *d*', "'a 'bold('b')' c 'italic('d')"],
  ['*a **b** c*', "italic('a 'bold('b')' c')"],
  ['over **two\nlines**', "'over 'bold('two lines')"],
  ['in*side*s', "'in'italic('side')'s'"],
  ['2 * 3 * 4, ** a ** b, ****, *open', "'2 * 3 * 4, ** a ** b, ****, *open'"],
  ['\\*a\\* \\[ \\\\ \\a \\', "'*a* [ \\ \\a \\'"],
  ['**a\\** b**', "bold('a** b')"],
  ['[a *b*](HTTPS://x.pl/(1)_\\))', "link<HTTPS://x.pl/(1)_)>('a 'italic('b'))"],
  ['[a [b] \\]](https://x.pl)!', "link<https://x.pl>('a [b] ]')'!'"],
  ['[[a](https://x.pl)](https://y.pl)', "link<https://y.pl>('[a](https://x.pl)')"],
  ['[a](http://x.pl) [ ](https://x.pl)', "'[a](http://x.pl) [ ](https://x.pl)'"],
  ['[a] (https://x.pl) [a](https://x.pl b)', "'[a] (https://x.pl) [a](https://x.pl b)'"],
  ['[a](javascript:x) [*b*', "'[a](javascript:x) ['italic('b')"],
])('inline: %s', (source, expected) => {
  // The single expected entry also asserts that the source stays one paragraph, even where it
  // spans two lines.
  expect(outline(source)).toEqual([`p ${expected}`]);
});

test('a link stays as written while links are off', () => {
  expect(outline('[a](https://x.pl)', false)).toEqual(["p '[a](https://x.pl)'"]);
});

// Each source aims at a scan that could start over at every character: for closing brackets, for
// the end of an address, and for blanks at the end of a line.
test.each([
  ['brackets', '['.repeat(100_000)],
  ['unfinished links', '[a](b'.repeat(50_000)],
  ['blanks', `a${' '.repeat(200_000)}b`],
])('a long run of %s takes no longer than its length asks for', (_, source) => {
  // No time is measured here; a slow parser would show only by the test runner's time limit.
  expect(outline(source)).toEqual([`p '${source}'`]);
});

test('an https address needs something to name its host', () => {
  expect(['https://x.pl', 'HTTPS://x', 'https://[::1]/'].every(isHttpsUrl)).toBe(true);
  // The pattern is tied to the start of the value, so even one blank before the scheme is refused.
  const refused = [
    'https://',
    'https:///a',
    'https://?a',
    'https://#a',
    'https:// a',
    ' https://a',
  ];
  expect(refused.some(isHttpsUrl)).toBe(false);
});
