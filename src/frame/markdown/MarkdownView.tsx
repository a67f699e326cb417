/*
 * Turns a markdown source into native text and views. The source is parsed into blocks, and the
 * component for a block picks the layout by its type, then hands its inline nodes to a function
 * that calls itself for whatever is nested in bold, italic or a link. One set of styles, made from
 * the theme and the reader's scale, is passed down through these calls, so the pieces below the
 * top component hold no state and read no context themselves.
 */
import { Children, type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { pl } from '@/text/pl';
import { LinkText } from '../kit/LinkText';
import { openOrExplain } from '../kit/openOrExplain';
import { fontSizes, spacing, type Theme } from '../kit/theme';
import { inlineText } from './inlineText';
import { type InlineNode, type MarkdownBlock, parseMarkdown } from './parseMarkdown';
import { scaled, useReaderStyles } from './readerScale';

type Styles = ReturnType<typeof makeStyles>;

/** A long text in the app's markdown; with `links` off nothing in it can be tapped. */
export function MarkdownView({ source, links = true }: { source: string; links?: boolean }) {
  const styles = useReaderStyles(makeStyles);
  // Parsing depends on the text and the link setting alone, so a new theme or scale draws the same
  // blocks again without another parse.
  const blocks = useMemo(() => parseMarkdown(source, { links }), [source, links]);
  return (
    <View style={styles.container}>
      {inOrder(blocks, (block) => (
        <BlockView block={block} styles={styles} />
      ))}
    </View>
  );
}

/**
 * A new type of block needs its own case here: without one it would draw nothing.
 */
function BlockView({ block, styles }: { block: MarkdownBlock; styles: Styles }) {
  switch (block.type) {
    case 'heading':
      return (
        <Text role="heading" style={block.level === 2 ? styles.heading2 : styles.heading3}>
          {spans(block.inline, styles)}
        </Text>
      );
    case 'paragraph':
      return <Text style={styles.text}>{spans(block.inline, styles)}</Text>;
    // Only the first written number counts. Items written as 1, 2 and 5 have a start of 1 and are
    // shown as 1, 2 and 3; one that starts at 1989 goes on with 1990.
    case 'list':
      return (
        <View style={styles.list}>
          {inOrder(block.items, (item, index) => (
            <View style={styles.row}>
              <Text style={styles.marker}>
                {block.ordered ? pl.content.numberMark(block.start + index) : pl.content.bulletMark}
              </Text>
              <Text style={[styles.text, styles.itemText]}>{spans(item, styles)}</Text>
            </View>
          ))}
        </View>
      );
    case 'quote':
      return (
        <View style={styles.quote}>
          {inOrder(block.paragraphs, (paragraph) => (
            <Text style={styles.quoteText}>{spans(paragraph, styles)}</Text>
          ))}
        </View>
      );
  }
}

/**
 * The recursion ends at text nodes, which come back as bare strings. A link's label was parsed
 * with links off, so no link is ever drawn inside another.
 */
function spans(nodes: InlineNode[], styles: Styles): ReactNode {
  return inOrder(nodes, (node) => {
    switch (node.t) {
      case 'text':
        return node.v;
      case 'bold':
        return <Text style={styles.bold}>{spans(node.c, styles)}</Text>;
      case 'italic':
        return <Text style={styles.italic}>{spans(node.c, styles)}</Text>;
      case 'link':
        // The spoken label is built from the words alone, since the drawn children are elements
        // and not a string. The address has passed the parser's https check by now.
        return (
          <LinkText
            style={styles.link}
            accessibilityLabel={pl.content.markdownLinkA11y(inlineText(node.c))}
            onPress={() => openOrExplain(node.href, pl.content.openFailed(node.href))}
          >
            {spans(node.c, styles)}
          </LinkText>
        );
    }
  });
}

/** A text's pieces have no identity but their place, which this gives them as their key. */
function inOrder<Item>(items: Item[], draw: (item: Item, index: number) => ReactNode) {
  // toArray derives the keys from the positions, so the callers set none; bare strings need no key
  // and stay strings.
  return Children.toArray(items.map(draw));
}

const makeStyles = ({ colors, fonts }: Theme, scale: number) => {
  const size = (value: number) => scaled(value, scale);
  // Shared by paragraphs, list markers and quotes: with the same line height, a marker stands
  // level with the first line of its item. At a body size of 16 the line height would be 24 before
  // scaling.
  const body = { fontSize: size(fontSizes.body), lineHeight: size(fontSizes.body * 1.5) };
  return StyleSheet.create({
    container: { gap: size(spacing.md) },
    text: { ...fonts.regular, ...body, color: colors.text },
    bold: fonts.bold,
    italic: { fontStyle: 'italic' },
    link: { color: colors.primary, textDecorationLine: 'underline' },
    heading2: {
      ...fonts.bold,
      fontSize: size(fontSizes.title),
      lineHeight: size(fontSizes.title * 1.4),
      color: colors.text,
      marginTop: size(spacing.sm),
    },
    heading3: {
      ...fonts.semibold,
      fontSize: size(fontSizes.body + 2),
      lineHeight: size((fontSizes.body + 2) * 1.4),
      color: colors.text,
      marginTop: size(spacing.xs),
    },
    list: { gap: size(spacing.sm) },
    row: { flexDirection: 'row', gap: size(spacing.sm) },
    itemText: { flex: 1 },
    marker: { ...fonts.semibold, ...body, color: colors.muted, minWidth: size(24) },
    quote: {
      borderLeftWidth: 4,
      borderLeftColor: colors.borderStrong,
      paddingLeft: size(spacing.md),
      gap: size(spacing.sm),
    },
    quoteText: { ...fonts.regular, ...body, color: colors.muted, fontStyle: 'italic' },
  });
};
