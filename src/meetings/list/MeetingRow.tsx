/*
 * Draws one date of a meeting as a card that opens it when pressed. What to say is decided in
 * rowModel, from the entry and the options; the code here only turns that model into texts, pills
 * and icons. With a favorite given, the card is wrapped together with a star laid over its corner,
 * and without one it is returned bare.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { cardFrame } from '@/frame/kit/frames';
import { Icon } from '@/frame/kit/Icon';
import type { IconName } from '@/frame/kit/icons';
import { Pressable } from '@/frame/kit/Pressable';
import { useTheme, useThemedStyles, useTouch } from '@/frame/kit/ThemeProvider';
import { bodyText, smallText } from '@/frame/kit/textStyles';
import { fontSizes, radius, spacing, type Theme, touchTarget } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { FavoriteStar, type FavoriteStarProps } from '../favorites/FavoriteStar';
import type { MeetingEntry, MeetingForm } from '../records';
import { type MeetingRowModel, type RowOptions, rowModel } from './rowModel';

/**
 * A hybrid meeting shows both icons. The icon name is also the React key, so a form must not list
 * the same one twice.
 */
const FORM_ICONS: Record<MeetingForm, IconName[]> = {
  in_person: ['budynek'],
  online: ['laptop'],
  hybrid: ['budynek', 'laptop'],
};

interface MeetingRowProps extends RowOptions {
  entry: MeetingEntry;
  onPress: (entry: MeetingEntry) => void;
  /**
   * Left out, the row has no star and keeps its full width. The group name is not asked of the
   * caller, as the row takes it from the entry.
   */
  favorite?: Pick<FavoriteStarProps, 'on' | 'onToggle'>;
}

/** One date of a meeting, in every list of them. */
export function MeetingRow({ entry, onPress, favorite, ...options }: MeetingRowProps) {
  const styles = useThemedStyles(makeStyles);
  const touch = useTouch();
  // The options are all the props other than entry, onPress and favorite, so a prop added to
  // RowOptions reaches the model without a change here.
  const model = rowModel(entry, options);
  // Screen readers get the model's label for the whole card instead of its separate texts. Later
  // styles win: live changes the left padding and besideStar the right, so a running favorite gets
  // both. A false or undefined entry in the array is ignored.
  const row = (
    <Pressable
      role="button"
      accessibilityLabel={model.label}
      onPress={() => onPress(entry)}
      {...touch([styles.row, model.live && styles.live, favorite && styles.besideStar])}
    >
      <RowTexts entry={entry} model={model} />
    </Pressable>
  );
  if (!favorite) return row;
  return (
    <View>
      {row}
      {/* Beside the row for fingers and screen readers, not a part of it. */}
      <View style={styles.star}>
        <FavoriteStar {...favorite} groupName={entry.group.name} />
      </View>
    </View>
  );
}

/**
 * Returns a fragment, so the texts are direct children of the card and its gap spaces them. The
 * model marks an absent text with "", and the comparisons with "" drop that line altogether
 * instead of leaving an empty one with a gap around it.
 */
function RowTexts({ entry, model }: { entry: MeetingEntry; model: MeetingRowModel }) {
  const { colors } = useTheme();
  const styles = useThemedStyles(makeStyles);
  // Either the style or false. It goes on the time and the name only, so the day, the place and
  // the pill that says "cancelled" stay readable.
  const struck = model.cancelled && styles.struck;
  return (
    <>
      {model.day !== '' && <Text style={styles.day}>{model.day}</Text>}
      <View style={styles.line}>
        <Text style={[styles.time, struck]}>{model.time}</Text>
        {model.live && <Text style={[styles.pill, styles.livePill]}>{pl.meetings.liveNow}</Text>}
        {model.cancelled && (
          <Text style={[styles.pill, styles.cancelledPill]}>{pl.meetings.cancelled}</Text>
        )}
        {model.moved && <Text style={[styles.pill, styles.movedPill]}>{pl.meetings.moved}</Text>}
      </View>
      {model.you !== '' && <Text style={styles.day}>{model.you}</Text>}
      <Text style={[styles.name, struck]}>{entry.group.name}</Text>
      {model.place !== '' && <Text style={styles.place}>{model.place}</Text>}
      <View style={styles.details}>
        {FORM_ICONS[entry.slot.form].map((icon) => (
          <Icon key={icon} name={icon} size={16} color={colors.muted} />
        ))}
        <Text style={styles.detailsText}>{model.details.join(' - ')}</Text>
      </View>
    </>
  );
}

/**
 * The star lies over the card and takes no room in the layout, so besideStar widens the right
 * padding by touchTarget, the star's minimum width, to keep long names from running under it. The
 * wrap in line lets the pills move below the time on a narrow phone or with large type, and
 * flexShrink makes the details break beside the icons rather than push past the edge.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    row: {
      minHeight: touchTarget,
      padding: spacing.md,
      gap: 2,
      ...cardFrame(colors),
    },
    live: { borderLeftWidth: 4, paddingLeft: spacing.md - 3, borderLeftColor: colors.marker },
    besideStar: { paddingRight: spacing.md + touchTarget },
    star: { position: 'absolute', top: 0, right: 0 },
    line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: spacing.sm },
    day: { ...smallText(colors, fonts), ...fonts.semibold },
    time: { ...fonts.bold, fontSize: fontSizes.title, color: colors.text },
    name: bodyText(colors, fonts),
    place: { ...smallText(colors, fonts), color: colors.text },
    details: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
    detailsText: { ...smallText(colors, fonts), flexShrink: 1 },
    struck: { textDecorationLine: 'line-through' },
    pill: {
      ...fonts.semibold,
      fontSize: fontSizes.small,
      paddingHorizontal: spacing.sm,
      paddingVertical: 2,
      borderRadius: radius.pill,
      borderWidth: 1,
    },
    livePill: { color: colors.live, backgroundColor: colors.liveBg, borderColor: colors.liveBg },
    cancelledPill: { color: colors.danger, borderColor: colors.danger },
    movedPill: { color: colors.warning, borderColor: colors.warning },
  });
