/*
 * Paints a sun and two hills as a drawing as wide as its parent, hidden from screen readers.
 */
import { View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { hiddenFromScreenReader } from './hiddenFromScreenReader';
import { useTheme } from './ThemeProvider';
import { tavelinGeometry } from './tavelinGeometry';
import { tavelinHeights } from './theme';

/** The app's motif: the sun rising behind two hills, the near one running into the screen. */
export function Tavelin({ height = tavelinHeights.today }: { height?: number }) {
  const { colors } = useTheme();
  const { height: boxHeight, sun, farCrest, nearCrest } = tavelinGeometry(height);
  // Added to a crest line, this runs down to the bottom, back to the left edge and closes the
  // shape: `V120H0z` for a box 120 high. The order of painting matters, as each hill covers what
  // lies behind it. The last path takes the crest without this ending, so the ridge alone is
  // outlined.
  const downToTheEdge = `V${boxHeight}H0z`;
  return (
    <View {...hiddenFromScreenReader}>
      <Svg
        width="100%"
        height={height}
        viewBox={`0 0 300 ${boxHeight}`}
        preserveAspectRatio="xMidYMax slice"
      >
        <Circle cx={sun.x} cy={sun.y} r={sun.radius} fill={colors.sun} />
        <Path d={farCrest + downToTheEdge} fill={colors.tealTint} />
        <Path d={nearCrest + downToTheEdge} fill={colors.bg} />
        <Path d={nearCrest} fill="none" stroke={colors.hill} strokeWidth={1.6} opacity={0.5} />
      </Svg>
    </View>
  );
}
