/*
 * Draws a named icon as line art from the shapes in ICONS. The group sets stroke and fill once and
 * the shapes inherit them. The whole is hidden from screen readers, so a control that shows it
 * needs words of its own.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Circle, G, Path, Rect } from 'react-native-svg';
import { hiddenFromScreenReader } from './hiddenFromScreenReader';
import { ICONS, type IconName, type IconShape } from './icons';

interface IconProps {
  name: IconName;
  color: string;
  size?: number;
  filled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Icon({ name, color, size = 20, filled = false, style }: IconProps) {
  return (
    <View {...hiddenFromScreenReader} style={style}>
      <Svg width={size} height={size} viewBox="0 0 24 24">
        <G
          stroke={color}
          strokeWidth={1.8}
          strokeLinecap="round"
          strokeLinejoin="round"
          fill={filled ? color : 'none'}
        >
          {ICONS[name].map(drawn)}
        </G>
      </Svg>
    </View>
  );
}

/**
 * Keys come from the geometry, so within one icon no path may repeat, and no two circles or rects
 * may share their first pair of coordinates.
 */
function drawn(shape: IconShape) {
  switch (shape.kind) {
    case 'path':
      return <Path key={shape.d} d={shape.d} />;
    case 'circle':
      return <Circle key={`${shape.cx} ${shape.cy}`} cx={shape.cx} cy={shape.cy} r={shape.r} />;
    case 'rect': {
      const { x, y, width, height, rx } = shape;
      return <Rect key={`${x} ${y}`} x={x} y={y} width={width} height={height} rx={rx} />;
    }
  }
}
