/*
 * Lays out a person's avatar and the texts about them, side by side or, from a font scale of 1.5
 * on, one above the other. The avatar keeps its defaults, the small size and hidden from screen
 * readers, as the texts already say who it is.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontScale } from '@/device/fontScale';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { spacing } from '@/frame/kit/theme';
import { Avatar } from './Avatar';
import type { AvatarValue } from './avatarValue';

/** Larger texts need the whole width. */
const STACKED_FROM_FONT_SCALE = 1.5;

interface PersonHeaderProps {
  avatar: AvatarValue;
  name: string;
  /** What is written about the person. */
  children: ReactNode;
}

/** A person's avatar with their texts beside it. */
export function PersonHeader({ avatar, name, children }: PersonHeaderProps) {
  const hasAvatars = useModuleAvailable('avatars');
  const isStacked = useFontScale() >= STACKED_FROM_FONT_SCALE;
  // Without the module the texts stand directly in the parent, with no empty column or extra gap.
  if (!hasAvatars) return children;
  return (
    <View style={isStacked ? styles.stacked : styles.sideBySide}>
      <Avatar avatar={avatar} name={name} />
      <View style={!isStacked && styles.texts}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  sideBySide: { flexDirection: 'row', alignItems: 'center', gap: spacing.md },
  stacked: { gap: spacing.sm },
  texts: { flex: 1 },
});
