/*
 * Draws a preset avatar as vector art: a filled circle in the preset's background colour with a
 * shape or the person's letter on it. Everything is placed in a box of 100 × 100 that the Svg
 * scales to the wanted size, so no drawing needs to know that size.
 */
import type { ReactNode } from 'react';
import Svg, { Circle, G, Path, Text } from 'react-native-svg';
import { useTheme } from '@/frame/kit/ThemeProvider';
import type { Preset, PresetColor, PresetShape } from './presets';

interface PresetArtProps {
  preset: Pick<Preset, 'shape' | 'color'>;
  size: number;
  /** Drawn by the shape "initial". */
  initial: string;
}

export function PresetArt({ preset: { shape, color }, size, initial }: PresetArtProps) {
  return (
    <Svg width={size} height={size} viewBox="0 0 100 100">
      <Circle cx={50} cy={50} r={50} fill={color.bg} />
      <G strokeLinecap="round" strokeLinejoin="round">
        {shape === 'initial' ? <Initial letter={initial} color={color} /> : drawings[shape](color)}
      </G>
    </Svg>
  );
}

function Initial({ letter, color }: { letter: string; color: PresetColor }) {
  const { fonts } = useTheme();
  return (
    <Text
      {...fonts.semibold}
      x={50}
      y={50}
      fontSize={44}
      fill={color.fg}
      textAnchor="middle"
      alignmentBaseline="central"
    >
      {letter}
    </Text>
  );
}

/**
 * Four arcs of 16 each, from x 18 to 82. Each "t" mirrors the arc before it, so they go up and
 * down in turn.
 */
const wave = (y: number) => `M18 ${y}q8 -8 16 0t16 0t16 0t16 0`;
/**
 * Eight rays, 45 degrees apart, from 22 to 32 away from the centre. The first is "M72.0 50.0L82.0
 * 50.0".
 */
const sunRays = Array.from({ length: 8 }, (_, k) => {
  const at = (distance: number) => {
    const angle = (k * Math.PI) / 4;
    const x = 50 + distance * Math.cos(angle);
    const y = 50 + distance * Math.sin(angle);
    return `${x.toFixed(1)} ${y.toFixed(1)}`;
  };
  return `M${at(22)}L${at(32)}`;
}).join('');

/** All lie in a box of 100 × 100. */
const drawings: Record<Exclude<PresetShape, 'initial'>, (color: PresetColor) => ReactNode> = {
  tavelin: ({ fg }) => (
    <>
      <Path d="M28 58a22 22 0 0 1 44 0z" fill={fg} />
      <Path d="M20 67H80M34 77H66" stroke={fg} strokeWidth={6} />
    </>
  ),
  // The front peak is drawn second, and its outline in the background colour parts it from the one
  // behind.
  mountains: ({ fg, bg }) => (
    <>
      <Path d="M44 74L64 40L86 74z" fill={fg} />
      <Path d="M14 74L38 30L62 74z" fill={fg} stroke={bg} strokeWidth={3} />
    </>
  ),
  waves: ({ fg }) => (
    <Path d={wave(34) + wave(50) + wave(66)} fill="none" stroke={fg} strokeWidth={6} />
  ),
  sun: ({ fg }) => (
    <>
      <Circle cx={50} cy={50} r={15} fill={fg} />
      <Path d={sunRays} stroke={fg} strokeWidth={5} />
    </>
  ),
  // The second circle has the background's colour and covers part of the first, which leaves a
  // crescent. In the other order the disc would stay whole.
  moon: ({ fg, bg }) => (
    <>
      <Circle cx={47} cy={51} r={25} fill={fg} />
      <Circle cx={60} cy={42} r={21} fill={bg} />
    </>
  ),
  leaf: ({ fg, bg }) => (
    <>
      <Path d="M50 18C74 32 76 62 50 82C24 62 26 32 50 18z" fill={fg} />
      <Path d="M50 30V72" stroke={bg} strokeWidth={3} />
    </>
  ),
  drop: ({ fg }) => (
    <Path d="M50 16C58 30 74 44 74 60a24 24 0 0 1 -48 0C26 44 42 30 50 16z" fill={fg} />
  ),
};
