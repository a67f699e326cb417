import { avatarPresetColors } from '@/frame/kit/theme';
import { pl } from '@/text/pl';

/** The drawn avatars: each of these in each of the colours. */
export const PRESET_SHAPES = [
  'initial',
  'tavelin',
  'mountains',
  'waves',
  'sun',
  'moon',
  'leaf',
  'drop',
] as const;

export type PresetShape = (typeof PRESET_SHAPES)[number];
export type PresetColor = (typeof avatarPresetColors)[number];

/** In which shapes are shown before a colour is chosen. */
export const DEFAULT_PREVIEW_COLOR = 'c08' satisfies PresetColor['id'];

export interface Preset {
  id: string;
  shape: PresetShape;
  color: PresetColor;
}

export const presetId = (shape: PresetShape, colorId: PresetColor['id']) => `${shape}-${colorId}`;

/** Null for an id that this version of the app can't draw. */
export function parsePresetId(id: string): Preset | null {
  const [shapeId, colorId, ...rest] = id.split('-');
  const shape = PRESET_SHAPES.find((known) => known === shapeId);
  const color = avatarPresetColors.find((known) => known.id === colorId);
  return shape && color && rest.length === 0 ? { id, shape, color } : null;
}

export const describePreset = ({ shape, color }: Preset) =>
  pl.avatars.a11y.preset(pl.avatars.shapes[shape], pl.avatars.colors[color.id]);
