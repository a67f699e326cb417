import { type ReactNode, useId } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { LinearGradient, Rect, Stop } from 'react-native-svg';
import { hiddenFromScreenReader } from './hiddenFromScreenReader';
import { Tavelin } from './Tavelin';
import { useTheme } from './ThemeProvider';
import { spacing, tavelinHeights } from './theme';

interface DawnBandProps {
  children: ReactNode;
  tavelinHeight?: number;
}

/** The top of a screen under a morning sky, with the app's motif on the horizon. */
export function DawnBand({ children, tavelinHeight = tavelinHeights.today }: DawnBandProps) {
  const { colors } = useTheme();
  // Drawings refer to it as url(#…), which takes letters and digits only.
  const gradient = `dawn${useId().replace(/[^a-zA-Z0-9]/g, '')}`;
  return (
    <View style={styles.band}>
      <View {...hiddenFromScreenReader} style={StyleSheet.absoluteFill}>
        <Svg width="100%" height="100%">
          <LinearGradient id={gradient} x1="0" y1="0" x2="0" y2="1">
            <Stop offset="0" stopColor={colors.dawn1} />
            <Stop offset="1" stopColor={colors.dawn2} />
          </LinearGradient>
          <Rect width="100%" height="100%" fill={`url(#${gradient})`} />
        </Svg>
      </View>
      <View style={styles.content}>{children}</View>
      <Tavelin height={tavelinHeight} />
    </View>
  );
}

const styles = StyleSheet.create({
  band: { overflow: 'hidden' },
  content: { paddingHorizontal: spacing.lg, paddingTop: spacing.md },
});
