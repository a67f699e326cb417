/*
 * Draws the filters as rows of chips and reports each press to its owner; it holds no choice
 * itself. Forms, types, availabilities and weekdays are fixed lists built once, while cities,
 * countries, languages and fellowships come in as props. A press travels up as a function from the
 * old filters to the new ones, and the result comes back down through the filters prop, which
 * marks the chosen chips.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { Chip } from '@/frame/kit/Chip';
import { cardFrame } from '@/frame/kit/frames';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { strongText } from '@/frame/kit/textStyles';
import { spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { MEETING_FORMS, MEETING_TYPES } from '../records';
import type { FilterOption } from './filterOptions';
import { type MeetingFilters, MIN_OPTIONS_FOR_GROUP } from './filters';

/** The choices that depend on what the directory holds right now. */
interface DirectoryOptions {
  cities: string[];
  /**
   * Countries and languages bring a label apart from their value; cities and fellowships are plain
   * strings that serve as both.
   */
  countries: FilterOption[];
  languages: FilterOption[];
  fellowships: readonly string[];
}

/**
 * Takes a function rather than finished filters, so a chip needs no copy of the current ones and
 * cannot overwrite another choice with an outdated copy.
 */
type ChangeFilters = (change: (filters: MeetingFilters) => MeetingFilters) => void;

interface FiltersPanelProps extends DirectoryOptions {
  filters: MeetingFilters;
  onChange: ChangeFilters;
  onClear: () => void;
}

interface Option<Value> {
  value: Value;
  label: string;
}

/**
 * The order comes from the array, not from the keys of the names, and the shared Value type makes
 * the compiler demand a name for every value.
 */
const optionsOf = <Value extends string>(names: Record<Value, string>, order: readonly Value[]) =>
  order.map((value): Option<Value> => ({ value, label: names[value] }));

const ownNames = (values: readonly string[]) => values.map((value) => ({ value, label: value }));

const { forms, availability, meetingTypes, weekdays } = pl.meetings;
const FORMS = optionsOf(forms, MEETING_FORMS);
const AVAILABILITIES = optionsOf(availability, ['open', 'open_family', 'closed']);
const TYPES = optionsOf(meetingTypes, MEETING_TYPES);
/**
 * The weekday texts are indexed from Sunday 0, but the chips run from Monday, so 0 stands last.
 */
const WEEKDAYS = [1, 2, 3, 4, 5, 6, 0].map((value) => ({ value, label: weekdays[value] ?? '' }));

export function FiltersPanel({
  filters,
  onChange,
  onClear,
  cities,
  countries,
  languages,
  fellowships,
}: FiltersPanelProps) {
  const styles = useThemedStyles(makeStyles);
  // Bundles what a Group needs for one filter. The type parameter ties the chosen value to the
  // name, so options of another filter's type do not compile.
  const choiceOf = <Name extends keyof MeetingFilters>(name: Name) => ({
    name,
    chosen: filters[name],
    onChange,
  });
  // Countries, languages and fellowships appear only from MIN_OPTIONS_FOR_GROUP options on, since
  // a row with too few leaves little to choose. The city row has no such condition.
  return (
    <View style={styles.panel}>
      <Group title={pl.meetings.filterForm} options={FORMS} {...choiceOf('form')} />
      <Group title={pl.meetings.filterType} options={TYPES} {...choiceOf('meetingType')} />
      <Group
        title={pl.meetings.filterAvailability}
        options={AVAILABILITIES}
        {...choiceOf('availability')}
      />
      {countries.length >= MIN_OPTIONS_FOR_GROUP && (
        <Group title={pl.meetings.filterCountry} options={countries} {...choiceOf('country')} />
      )}
      {languages.length >= MIN_OPTIONS_FOR_GROUP && (
        <Group title={pl.meetings.filterLanguage} options={languages} {...choiceOf('language')} />
      )}
      <Group title={pl.meetings.filterCity} options={ownNames(cities)} {...choiceOf('city')} />
      <Group title={pl.meetings.filterWeekday} options={WEEKDAYS} {...choiceOf('weekday')} />
      {fellowships.length >= MIN_OPTIONS_FOR_GROUP && (
        <Group
          title={pl.meetings.filterFellowship}
          options={ownNames(fellowships)}
          {...choiceOf('fellowship')}
        />
      )}
      <View style={styles.last}>
        <Chip
          label={pl.meetings.filterSoon}
          selected={filters.soon}
          onPress={() => onChange((now) => ({ ...now, soon: !now.soon }))}
        />
        <Button label={pl.meetings.clearFilters} onPress={onClear} />
      </View>
    </View>
  );
}

interface GroupProps<Name extends keyof MeetingFilters> {
  title: string;
  name: Name;
  /**
   * Null is kept out of the options because Group puts its own "all" chip, with the value null, in
   * front of them.
   */
  options: Option<NonNullable<MeetingFilters[Name]>>[];
  chosen: MeetingFilters[Name];
  onChange: ChangeFilters;
}

/**
 * Draws one filter as a heading and a sideways row of chips. Selection is tested with === against
 * the chosen value, so Sunday's 0 is not mistaken for null, which selects "all". The keys are the
 * values as strings, and so must differ within a group.
 */
function Group<Name extends keyof MeetingFilters>(props: GroupProps<Name>) {
  const { title, name, options, chosen, onChange } = props;
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={styles.group}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <ScrollView
        horizontal
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.chips}
      >
        {[{ value: null, label: pl.meetings.all }, ...options].map(({ value, label }) => (
          <OptionChip
            key={String(value)}
            name={name}
            value={value}
            label={label}
            selected={value === chosen}
            onChange={onChange}
          />
        ))}
      </ScrollView>
    </View>
  );
}

interface OptionChipProps {
  name: keyof MeetingFilters;
  /**
   * Looser than in Group: here nothing ties the value to the name, as memo does not carry a type
   * parameter through. Group has to pass a matching pair.
   */
  value: MeetingFilters[keyof MeetingFilters];
  label: string;
  selected: boolean;
  onChange: ChangeFilters;
}

/** There may be hundreds of cities: a press draws only the chips that it changes. */
const OptionChip = memo(function OptionChip(props: OptionChipProps) {
  // Pressing the selected chip sets the filter back to null, the same as "all"; pressing "all"
  // gives null either way. Going from one city to another changes selected on two chips, and memo
  // skips the rest, provided that onChange remains the same function between renders.
  const { name, value, label, selected, onChange } = props;
  return (
    <Chip
      label={label}
      selected={selected}
      onPress={() => onChange((filters) => ({ ...filters, [name]: selected ? null : value }))}
    />
  );
});

/**
 * The panel pads only above and below; title, chips and last row bring their own side padding.
 * That lets the chips scroll to the very edge of the panel.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    panel: { paddingVertical: spacing.lg, gap: spacing.lg, ...cardFrame(colors) },
    group: { gap: spacing.sm },
    title: { ...strongText(colors, fonts), paddingHorizontal: spacing.lg },
    chips: { paddingHorizontal: spacing.lg, gap: spacing.sm },
    last: { paddingHorizontal: spacing.lg, gap: spacing.md, alignItems: 'flex-start' },
  });
