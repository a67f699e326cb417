/*
 * Turns a Markdown body into a single line of plain text for lists. Blocks become texts, empty
 * ones drop out, and the rest is joined by spaces and cut if too long.
 */
import { clampUnits } from '@/frame/encoding/codePoints';
import { inlineText, itemTexts } from '@/frame/markdown/inlineText';
import { type MarkdownBlock, parseMarkdown } from '@/frame/markdown/parseMarkdown';

const PREVIEW_MAX = 140;

/** The beginning of a body as one plain line. */
export function previewText(body: string): string {
  const line = parseMarkdown(body, { links: false })
    .flatMap(textsOf)
    .map((text) => text.trim())
    .filter((text) => text !== '')
    .join(' ');
  // One unit is kept for the ellipsis: 140 units stay whole, while 141 are cut to at most 139 and
  // the sign.
  return line.length <= PREVIEW_MAX ? line : `${clampUnits(line, PREVIEW_MAX - 1).trimEnd()}…`;
}

function textsOf(block: MarkdownBlock): string[] {
  switch (block.type) {
    case 'list':
      return itemTexts(block);
    case 'quote':
      return block.paragraphs.map(inlineText);
    default:
      return [inlineText(block.inline)];
  }
}
