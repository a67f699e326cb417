import type { InlineNode, MarkdownBlock } from './parseMarkdown';

/** The words alone, without marks and addresses. */
export function inlineText(nodes: InlineNode[]): string {
  return nodes.map((node) => (node.t === 'text' ? node.v : inlineText(node.c))).join('');
}

/** With their numbers: what looks like one may be a year or a date that begins the line. */
export function itemTexts({ ordered, start, items }: Extract<MarkdownBlock, { type: 'list' }>) {
  return items.map((item, index) => `${ordered ? `${start + index}. ` : ''}${inlineText(item)}`);
}
