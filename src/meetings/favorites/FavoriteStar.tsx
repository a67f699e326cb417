import { Pressable, StyleSheet } from 'react-native';
import { selectedState } from '@/device/selectedState';
import { Icon } from '@/frame/kit/Icon';
import { useTheme, useTouch } from '@/frame/kit/ThemeProvider';
import { radius, touchTarget } from '@/frame/kit/theme';
import { pl } from '@/text/pl';

interface FavoriteStarProps {
  on: boolean;
  onToggle: () => void;
  /** Tells screen readers which meeting the star belongs to. */
  groupName?: string;
}

export function FavoriteStar({ on, onToggle, groupName }: FavoriteStarProps) {
  const { colors } = useTheme();
  const touch = useTouch();
  const { add, remove, starHint } = pl.meetings.favorites;
  return (
    <Pressable
      role="button"
      accessibilityLabel={on ? remove : add}
      accessibilityHint={groupName && starHint(groupName)}
      {...selectedState('button', on)}
      onPress={onToggle}
      {...touch(styles.star)}
    >
      <Icon name="gwiazdka" size={24} filled={on} color={on ? colors.marker : colors.muted} />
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
