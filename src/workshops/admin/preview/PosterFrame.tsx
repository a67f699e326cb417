/*
 * Draws a dashed, labelled box in the proportions of a poster, without loading the picture.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { smallText } from '@/frame/kit/textStyles';
import { radius, spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import type { WorkshopPoster } from '../../publicSet/workshop';

const { posterFrame } = pl.workshopsAdmin.preview;

/** Keeps the place of a poster that phones get only after publication. */
export function PosterFrame({ poster }: { poster: WorkshopPoster }) {
  const styles = useThemedStyles(makeStyles);
  // The height follows from the full width: a poster of 800 by 1000 gives a ratio of 0.8, so a
  // frame 300 wide is 375 high. Being `accessible`, the outer view is read out as one labelled
  // image and its inner text isn't announced a second time.
  return (
    <View
      accessible
      role="img"
      accessibilityLabel={posterFrame}
      style={[styles.frame, { aspectRatio: poster.width / poster.height }]}
    >
      <Text style={styles.text}>{posterFrame}</Text>
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    frame: {
      width: '100%',
      padding: spacing.lg,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1.5,
      borderStyle: 'dashed',
      borderColor: colors.borderStrong,
      borderRadius: radius.card,
    },
    text: { ...smallText(colors, fonts), textAlign: 'center' },
  });
