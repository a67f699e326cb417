/*
 * Shows a person's avatar as preset art, a photo or a circle with the first letter of their name.
 * Avatar reads whether the module is on and whether photos are off, then hands the value and the
 * photo switch down to Picture, which makes the choice. A photo that cannot be shown yet gives way
 * to the letter, so the place in the layout is filled from the start.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import type { Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import type { AvatarValue } from './avatarValue';
import { initialOf } from './initialOf';
import { PresetArt } from './PresetArt';
import { usePhotosOff } from './photosOff';
import { describePreset, parsePresetId } from './presets';
import { useAvatarPhoto } from './useAvatarPhoto';

const SIZES = { row: 40, large: 96 } as const;
/**
 * The letter's font size as a share of the circle's side: 40 gives 17.6, rounded to 18, and 96
 * gives 42.
 */
const INITIAL_SHARE = 0.44;

interface AvatarProps {
  avatar: AvatarValue;
  /** Whose first letter stands in the circle when there is nothing else to show. */
  name: string;
  size?: keyof typeof SIZES;
  /** Only the member's own avatar is read out. */
  isOwn?: boolean;
}

export function Avatar({ avatar, name, size = 'row', isOwn = false }: AvatarProps) {
  const isAvailable = useModuleAvailable('avatars');
  const photosOff = usePhotosOff();
  // Stands after both hooks, since React needs the same hooks in the same order on each render.
  if (!isAvailable) return null;

  const side = SIZES[size];
  const picture = <Picture avatar={avatar} name={name} side={side} photosOff={photosOff} />;
  if (!isOwn) return <View {...hiddenFromScreenReader}>{picture}</View>;
  return (
    <View
      accessible
      role="img"
      accessibilityLabel={pl.avatars.a11y.own(describeAvatar(avatar, photosOff))}
      style={{ width: side }}
    >
      <View {...hiddenFromScreenReader}>{picture}</View>
    </View>
  );
}

interface PictureProps {
  avatar: AvatarValue;
  name: string;
  side: number;
  photosOff: boolean;
}

/**
 * A preset id that parsePresetId does not accept ends at the letter, as do a missing avatar and a
 * photo while photos are off.
 */
function Picture({ avatar, name, side, photosOff }: PictureProps) {
  const preset = avatar?.kind === 'preset' && parsePresetId(avatar.preset);
  if (preset) return <PresetArt preset={preset} size={side} initial={initialOf(name)} />;
  if (avatar?.kind === 'photo' && !photosOff) {
    return <Photo path={avatar.url} name={name} side={side} />;
  }
  return <InitialCircle name={name} side={side} />;
}

/**
 * A component of its own so that useAvatarPhoto runs only where a photo is wanted; Picture could
 * not call a hook behind its condition.
 */
function Photo({ path, name, side }: { path: string; name: string; side: number }) {
  const photo = useAvatarPhoto(path);
  if (!photo) return <InitialCircle name={name} side={side} />;
  return <Image source={{ uri: photo }} style={circle(side)} />;
}

function InitialCircle({ name, side }: { name: string; side: number }) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={[styles.initialCircle, circle(side)]}>
      <Text
        allowFontScaling={false}
        style={[styles.initial, { fontSize: Math.round(side * INITIAL_SHARE) }]}
      >
        {initialOf(name)}
      </Text>
    </View>
  );
}

/**
 * Must choose in the same order as Picture, or the label would tell of another kind of avatar than
 * the one chosen there.
 */
function describeAvatar(avatar: AvatarValue, photosOff: boolean): string {
  const preset = avatar?.kind === 'preset' && parsePresetId(avatar.preset);
  if (preset) return describePreset(preset);
  return avatar?.kind === 'photo' && !photosOff ? pl.avatars.a11y.photo : pl.avatars.a11y.none;
}

const circle = (side: number) => ({ width: side, height: side, borderRadius: side / 2 });

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    initialCircle: {
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.muted,
    },
    initial: { ...fonts.semibold, color: colors.bg },
  });
