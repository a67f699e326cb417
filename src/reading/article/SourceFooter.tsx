/*
 * Draws the card that names the source and the owner of the rights, with a link to the text's own
 * page and a note on independence below the card. All sizes follow the reader's chosen scale, as
 * makeStyles receives it together with the theme.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { cardFrame } from '@/frame/kit/frames';
import { openOrExplain } from '@/frame/kit/openOrExplain';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { isHttpsUrl } from '@/frame/markdown/parseMarkdown';
import { scaled, useReaderStyles } from '@/frame/markdown/readerScale';
import { pl } from '@/text/pl';
import type { ContentSource } from '../materials/contentSet';

interface SourceFooterProps {
  source: ContentSource;
  /** The text's own page at its source. */
  link: string;
  /** For a text of which the app holds only a part. */
  primary: boolean;
}

/** Whose text it is, and where all of it stands. */
export function SourceFooter({ source, link, primary }: SourceFooterProps) {
  const styles = useReaderStyles(makeStyles);
  // The button depends on isHttpsUrl: with any other link the card still names the source and its
  // rights, but offers nothing to open. When opening fails, the message receives the link itself,
  // so that it can show it.
  return (
    <>
      <View style={styles.card}>
        <Text role="heading" style={styles.heading}>
          {pl.content.source}
        </Text>
        <Text style={styles.name}>{source.name}</Text>
        <Text style={styles.small}>{pl.content.rights(source.rights_owner)}</Text>
        {isHttpsUrl(link) && (
          <Button
            role="link"
            primary={primary}
            label={pl.content.readAtSource}
            accessibilityLabel={pl.content.readAtSourceLabel(source.name)}
            onPress={() => openOrExplain(link, pl.content.openFailed(link))}
          />
        )}
      </View>
      <Text style={styles.small}>{pl.content.independence}</Text>
    </>
  );
}

const makeStyles = ({ colors, fonts }: Theme, scale: number) => {
  // The line height is taken from the unscaled size and then scaled, so both grow together: a font
  // size of 10 gives scaled(10, scale) and scaled(14, scale).
  const sized = (fontSize: number) => ({
    fontSize: scaled(fontSize, scale),
    lineHeight: scaled(fontSize * 1.4, scale),
  });
  // Padding and gap are scaled along with the text, so the card keeps its proportions when the
  // reader enlarges the type.
  return StyleSheet.create({
    card: {
      padding: scaled(spacing.lg, scale),
      gap: scaled(spacing.sm, scale),
      ...cardFrame(colors),
    },
    heading: { ...fonts.semibold, ...sized(fontSizes.small), color: colors.muted },
    name: { ...fonts.semibold, ...sized(fontSizes.body), color: colors.text },
    small: { ...fonts.regular, ...sized(fontSizes.small), color: colors.muted },
  });
};
