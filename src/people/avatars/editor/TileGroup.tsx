/*
 * Draws a titled group of square picture tiles that behaves as radio buttons for a screen reader.
 * The group doesn't remember or enforce a choice: it marks what the caller says is selected and
 * calls the tile's own function on a press.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { selectedState } from '@/device/selectedState';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { Pressable } from '@/frame/kit/Pressable';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { radius, spacing, type Theme } from '@/frame/kit/theme';

interface Tile {
  /**
   * Serves as the React key, so it must be unique within the group.
   */
  id: string;
  /**
   * The picture is hidden from screen readers, so this has to say all that it shows.
   */
  label: string;
  /**
   * Should be true for one tile at most, which is for the caller to see to.
   */
  isSelected: boolean;
  art: ReactNode;
  choose: () => void;
}

/** Pictures of which one can be chosen. */
export function TileGroup({ title, tiles }: { title: string; tiles: Tile[] }) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  return (
    <Section title={title}>
      <View role="radiogroup" accessibilityLabel={title} style={styles.tiles}>
        {tiles.map(({ id, label, isSelected, art, choose }) => (
          <Pressable
            key={id}
            role="radio"
            accessibilityLabel={label}
            {...selectedState('radio', isSelected)}
            onPress={choose}
            {...touch([styles.tile, isSelected && styles.selectedTile])}
          >
            <View {...hiddenFromScreenReader}>{art}</View>
          </Pressable>
        ))}
      </View>
    </Section>
  );
}

/**
 * Fixed, because the border is drawn inside it: the thick one of a selected tile leaves 56 - 2 * 3
 * = 50, and the tiles beside it don't move.
 */
const TILE_SIZE = 56;

/**
 * selectedTile follows tile in the list of styles, so its border width and colour win over the
 * plain ones.
 */
const makeStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
    tile: {
      width: TILE_SIZE,
      height: TILE_SIZE,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: colors.border,
      borderRadius: radius.btn,
    },
    selectedTile: { borderWidth: 3, borderColor: colors.primary },
  });
