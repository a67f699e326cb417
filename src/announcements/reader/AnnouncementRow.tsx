/*
 * Draws one announcement as a card that opens it when pressed. The texts are worked out once and
 * used twice, for the visible lines and for the single label that a screen reader speaks. A text
 * added to the card therefore has to be added to the label as well.
 */
import { useRouter } from 'expo-router';
import { StyleSheet } from 'react-native';
import { Text } from '@/device/text';
import { a11yJoin } from '@/frame/kit/a11yJoin';
import { cardFrame } from '@/frame/kit/frames';
import { Pressable } from '@/frame/kit/Pressable';
import { useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { smallText, strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme, touchTarget } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { previewText } from '../previewText';
import type { Announcement } from '../records/announcement';
import { targetText } from '../targetText';
import { shortDate } from './shortDate';

const texts = pl.announcements;

interface AnnouncementRowProps {
  announcement: Announcement;
  /** With the beginning of its text. */
  preview?: boolean;
}

export function AnnouncementRow({ announcement, preview = false }: AnnouncementRowProps) {
  const router = useRouter();
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  const { id, title, pinned, body, starts_at } = announcement;
  const category = texts.categories[announcement.category];
  const target = targetText(announcement);
  // The body is parsed only when a preview is wanted. A body without any text also gives an empty
  // string, and then no line is drawn.
  const beginning = preview ? previewText(body) : '';
  const since = texts.published(shortDate(starts_at));
  // False when not pinned, which React draws as nothing.
  const pin = pinned && texts.pinned;
  return (
    <Pressable
      role="button"
      accessibilityLabel={a11yJoin(texts.openA11y(title), pin, category, target, beginning, since)}
      onPress={() => router.push(`/announcements/${id}`)}
      {...touch(styles.row)}
    >
      {pin && <Text style={styles.pinned}>{pin}</Text>}
      <Text style={styles.small}>{`${category} - ${target}`}</Text>
      <Text style={styles.title}>{title}</Text>
      {beginning !== '' && <Text style={styles.small}>{beginning}</Text>}
      <Text style={styles.small}>{since}</Text>
    </Pressable>
  );
}

/**
 * Later spreads win: the frame's values would replace equal keys of the row, and the pinned line
 * takes its weight and colour over those of the small text.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: { minHeight: touchTarget, padding: spacing.lg, gap: spacing.xs, ...cardFrame(colors) },
    pinned: { ...smallText(colors, fonts), ...fonts.semibold, color: colors.primary },
    title: strongText(colors, fonts),
    small: smallText(colors, fonts),
  });
