import { clampUnits } from '@/frame/encoding/codePoints';
import { inlineText } from '@/frame/markdown/inlineText';
import { type MarkdownBlock, parseMarkdown } from '@/frame/markdown/parseMarkdown';

const PREVIEW_MAX = 140;

/** The beginning of a body as one plain line. */
export function previewText(body: string): string {
  const line = parseMarkdown(body, { links: false })
    .flatMap(inlinesOf)
    .map((inline) => inlineText(inline).trim())
    .filter((text) => text !== '')
    .join(' ');
  return line.length <= PREVIEW_MAX ? line : `${clampUnits(line, PREVIEW_MAX - 1).trimEnd()}…`;
}

function inlinesOf(block: MarkdownBlock) {
  switch (block.type) {
    case 'list':
      return block.items;
    case 'quote':
      return block.paragraphs;
    default:
      return [block.inline];
  }
}
