import type { InlineNode } from './parseMarkdown';

/** The words alone, without marks and addresses. */
export function inlineText(nodes: InlineNode[]): string {
  return nodes.map((node) => (node.t === 'text' ? node.v : inlineText(node.c))).join('');
}
