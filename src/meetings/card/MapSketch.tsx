/*
 * Draws a small decorative map with streets, a road and a pin, the same for every meeting. Screen
 * readers skip it. The drawing stretches to the width of the card, while its height matches the
 * band's 96.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { useTheme } from '@/frame/kit/ThemeProvider';
import { radius } from '@/frame/kit/theme';

/**
 * Two streets across and three down, in the 288 by 96 units of the view box.
 */
const STREETS = 'M0 30H288M0 70H288M60 0V96M150 0V96M230 0V96';
/**
 * An open curve, which needs its fill turned off or SVG would paint the area it encloses.
 */
const ROAD = 'M0 52C70 20 120 84 180 56S250 30 288 48';
/** Its tip stands at (150, 64). */
const PIN = 'M150 64C141 54 136 47 136 39a14 14 0 0 1 28 0C164 47 159 54 150 64z';

/** Only says at a glance that the meeting is in a place to go to. */
export function MapSketch() {
  const { colors } = useTheme();
  return (
    <View {...hiddenFromScreenReader} style={[styles.band, { backgroundColor: colors.tealTint }]}>
      <Svg width="100%" height="100%" viewBox="0 0 288 96" preserveAspectRatio="none">
        <Path d={STREETS} stroke={colors.surface} strokeWidth={7} />
        <Path d={ROAD} stroke={colors.surface} strokeWidth={4} fill="none" />
        <Path d={PIN} fill={colors.primary} />
        <Circle cx={150} cy={39} r={4.5} fill={colors.tealTint} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  band: { height: 96, borderRadius: radius.card, overflow: 'hidden' },
});
