import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { selectedState } from '@/device/selectedState';
import { Icon } from '@/frame/kit/Icon';
import { Pressable } from '@/frame/kit/Pressable';
import { useTheme, useTouch } from '@/frame/kit/ThemeProvider';
import { radius, touchTarget } from '@/frame/kit/theme';
import { pl } from '@/text/pl';

export interface FavoriteStarProps {
  on: boolean;
  /** Ends once the change is saved and shown. */
  onToggle: () => Promise<unknown>;
  /** Tells screen readers which meeting the star belongs to. */
  groupName?: string;
}

export function FavoriteStar({ on, onToggle, groupName }: FavoriteStarProps) {
  const { colors } = useTheme();
  const touch = useTouch();
  const { add, remove, starHint } = pl.meetings.favorites;
  const [isSaving, setSaving] = useState(false);
  const press = async () => {
    setSaving(true);
    await onToggle();
    setSaving(false);
  };
  // The colour answers the finger at once, the filling says what is saved.
  const color = on === isSaving ? colors.muted : colors.marker;
  return (
    <Pressable
      role="button"
      accessibilityLabel={on ? remove : add}
      accessibilityHint={groupName && starHint(groupName)}
      {...selectedState('button', on)}
      onPress={press}
      {...touch(styles.star)}
    >
      <Icon name="gwiazdka" size={24} filled={on} color={color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  star: {
    minWidth: touchTarget,
    minHeight: touchTarget,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.pill,
  },
});
