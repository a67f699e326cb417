/*
 * Draws one person as a framed card: the name, a note if there is one, and below them whatever the
 * caller hands in as children. It holds no state and knows nothing of availability, so the
 * contacts and the other available people can share it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { cardFrame } from '@/frame/kit/frames';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';

interface CallRowProps {
  name: string;
  /** Under the name. */
  note: string | null;
  /** The way to the person's number. */
  children: ReactNode;
}

/**
 * A null note leaves out its line altogether, as for a sponsor, whose status isn't told.
 */
export function CallRow({ name, note, children }: CallRowProps) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={styles.card}>
      <View>
        <Text style={styles.name}>{name}</Text>
        {note && <Text style={styles.small}>{note}</Text>}
      </View>
      {children}
    </View>
  );
}

const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, gap: spacing.sm, ...cardFrame(colors) },
    name: strongText(colors, fonts),
    small: smallText(colors, fonts),
  });
