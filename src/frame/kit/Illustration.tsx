/*
 * Draws scenes made of level lines and, where one is given, a sun, each described as data and
 * scaled by the Svg to the wanted size. The component looks up the drawing and paints the sun
 * first, then any extra shapes over it, then the lines. From a font scale of 1.5 up it draws
 * nothing.
 */
import { StyleSheet, View } from 'react-native';
import Svg, { Line, Path, Rect } from 'react-native-svg';
import { useFontScale } from '@/device/fontScale';
import { hiddenFromScreenReader } from './hiddenFromScreenReader';
import { useTheme } from './ThemeProvider';
import { type ColorRole, illustrationSize, type Palette, spacing } from './theme';

/** Large texts need the room more than a picture does. */
const ILLUSTRATION_HIDDEN_FROM_FONT_SCALE = 1.5;
const LINE_WIDTH = 5;

/** A disc of which the part above a level chord shows. */
interface Sun {
  x: number;
  /** Where the chord lies, and how wide it is: twice the radius for half a disc. */
  base: number;
  width: number;
  radius: number;
}

/**
 * The y also serves as the React key, so no two lines of a drawing may share it. Round caps add
 * half the stroke width at each end of the length.
 */
interface LevelLine {
  y: number;
  length: number;
  opacity: number;
}

interface Drawing {
  color: ColorRole;
  sun?: Sun;
  extra?: (colors: Palette) => React.ReactNode;
  /** The middle of all lines. */
  axis: number;
  lines: LevelLine[];
}

/**
 * For example, halfDisc(80, 50, 26) gives a chord of 52 from x 54 to 106, with the top of the disc
 * at y 24.
 */
const halfDisc = (x: number, base: number, radius: number): Sun => ({
  x,
  base,
  width: 2 * radius,
  radius,
});

/**
 * Each line is shorter and fainter than the one above: lineStack(58) puts them at y 58, 67 and 76.
 */
const lineStack = (first: number, apart = 9): LevelLine[] => [
  { y: first, length: 52, opacity: 1 },
  { y: first + apart, length: 38, opacity: 0.7 },
  { y: first + 2 * apart, length: 19, opacity: 0.45 },
];

/** All lie in a box of 160 × 96. */
const drawings = {
  tavelin: { color: 'sun', sun: halfDisc(80, 50, 26), axis: 80, lines: lineStack(58) },
  evening: {
    color: 'sunEvening',
    sun: { x: 80, base: 62, width: 49, radius: 26 },
    axis: 80,
    lines: lineStack(70),
  },
  search: { color: 'sun', sun: halfDisc(108, 56, 15), axis: 72, lines: lineStack(64) },
  offline: {
    color: 'sun',
    sun: halfDisc(70, 52, 26),
    // Painted over the sun, these two overlapping rounded bars hide part of its right side.
    extra: (colors) => (
      <>
        <Rect x={58} y={44} width={62} height={20} rx={10} fill={colors.borderStrong} />
        <Rect x={72} y={32} width={34} height={22} rx={11} fill={colors.borderStrong} />
      </>
    ),
    axis: 80,
    lines: lineStack(73, 8).slice(0, 2),
  },
  bookmark: {
    color: 'sun',
    extra: (colors) => (
      <Path
        d="M68 28h24v34l-12 -9l-12 9z"
        fill={colors.hill}
        stroke={colors.hill}
        strokeWidth={LINE_WIDTH}
        strokeLinejoin="round"
      />
    ),
    axis: 80,
    lines: [
      { y: 72, length: 80, opacity: 1 },
      { y: 81, length: 52, opacity: 0.45 },
    ],
  },
  star: {
    color: 'sun',
    sun: halfDisc(66, 52, 24),
    extra: (colors) => (
      <Path d="M100 14Q102 22 110 24Q102 26 100 34Q98 26 90 24Q98 22 100 14z" fill={colors.amber} />
    ),
    axis: 66,
    lines: lineStack(60),
  },
} satisfies Record<string, Drawing>;

/**
 * Because satisfies checks the drawings without widening them, this is a union of the exact names,
 * not string.
 */
export type IllustrationVariant = keyof typeof drawings;

interface IllustrationProps {
  variant: IllustrationVariant;
  width?: number;
  height?: number;
}

export function Illustration({
  variant,
  width = illustrationSize.width,
  height = illustrationSize.height,
}: IllustrationProps) {
  const { colors } = useTheme();
  if (useFontScale() >= ILLUSTRATION_HIDDEN_FROM_FONT_SCALE) return null;

  // Widened to Drawing, since some variants have no sun or extra and the bare union wouldn't let
  // them be read.
  const { color, sun, extra, axis, lines }: Drawing = drawings[variant];
  return (
    <View {...hiddenFromScreenReader} focusable={false} style={styles.place}>
      <Svg width={width} height={height} viewBox="0 0 160 96">
        {sun && <Path d={sunOutline(sun)} fill={colors[color]} />}
        {extra?.(colors)}
        {lines.map(({ y, length, opacity }) => (
          <Line
            key={y}
            x1={axis - length / 2}
            x2={axis + length / 2}
            y1={y}
            y2={y}
            stroke={colors[color]}
            strokeWidth={LINE_WIDTH}
            strokeLinecap="round"
            opacity={opacity}
          />
        ))}
      </Svg>
    </View>
  );
}

/**
 * Runs from the chord's left end over the top to its right end. The flags 0 and 1 pick the smaller
 * arc, clockwise, so half a disc is the most that can show. The evening sun has radius 26 and a
 * chord of 49: its centre lies about 8.7 below the chord, and about 17.3 of its height shows.
 */
function sunOutline({ x, base, width, radius }: Sun) {
  return `M${x - width / 2} ${base}a${radius} ${radius} 0 0 1 ${width} 0z`;
}

const styles = StyleSheet.create({
  place: { alignSelf: 'center', marginBottom: spacing.lg },
});
