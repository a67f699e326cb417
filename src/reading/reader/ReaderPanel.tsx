/*
 * Lets the reader choose text size, colour mode and, where listening is available, speaking rate.
 * `ReaderPanel` sets the theme and `Panel` connects each setting to a `Choice`, a titled row of
 * chips. A press goes through `onChoose` to the settings service, which publishes the new value at
 * once and stores it afterwards. Nothing here waits for the storing, and closing is left to the
 * caller.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/device/text';
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { Button } from '@/frame/kit/Button';
import { Chip } from '@/frame/kit/Chip';
import { cardFrame } from '@/frame/kit/frames';
import { ForcedThemeMode, useThemedStyles } from '@/frame/kit/ThemeProvider';
import { strongText } from '@/frame/kit/textStyles';
import { fontSizes, spacing, type Theme } from '@/frame/kit/theme';
import { pl } from '@/text/pl';
import { LISTEN_RATES, READER_MODES, READER_SIZES } from './readerSettings';
import { useReaderSettings } from './useReaderSettings';

const text = pl.content.reader;

/** Stays in the phone's own colours, so that a choice that reads badly can be undone. */
export function ReaderPanel({ onClose }: { onClose: () => void }) {
  // `Panel` is a component of its own because its hooks must run below `ForcedThemeMode`; called
  // here, `useThemedStyles` would still take the theme from outside.
  return (
    <ForcedThemeMode mode={null}>
      <Panel onClose={onClose} />
    </ForcedThemeMode>
  );
}

function Panel({ onClose }: { onClose: () => void }) {
  // The setters are ordinary methods that use `this`, so they are called inside arrow functions
  // below; handed over bare, they would lose their service.
  const { settings, service } = useReaderSettings();
  const styles = useThemedStyles(makeStyles);
  // Hides only the choice of rate. The stored rate stays, since the service writes all three
  // settings together at each change.
  const canListen = useModuleAvailable('listen');
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        {text.title}
      </Text>
      <Choice
        title={text.sizeLabel}
        options={READER_SIZES}
        value={settings.size}
        onChoose={(size) => service.setSize(size)}
        label={text.sizeOption}
        spokenLabel={text.sizeOptionA11y}
      />
      <Choice
        title={text.modeLabel}
        options={READER_MODES}
        value={settings.mode}
        onChoose={(mode) => service.setMode(mode)}
        label={(mode) => text.modes[mode]}
        spokenLabel={(mode) => text.modeOptionA11y(text.modes[mode])}
      />
      {canListen && (
        <Choice
          title={text.rateLabel}
          options={LISTEN_RATES}
          value={settings.rate}
          onChoose={(rate) => service.setRate(rate)}
          label={text.rateOption}
          spokenLabel={text.rateOptionA11y}
        />
      )}
      <Button label={text.close} onPress={onClose} />
    </View>
  );
}

/**
 * `Option` ties the parts of one row together: the value, the labels and the callback all take the
 * type of the options listed.
 */
interface ChoiceProps<Option> {
  title: string;
  options: readonly Option[];
  value: Option;
  onChoose: (option: Option) => void;
  label: (option: Option) => string;
  /**
   * What a screen reader says for the chip, where the short visible label may not be clear by
   * itself.
   */
  spokenLabel: (option: Option) => string;
}

/**
 * Options are limited to strings and numbers because each serves as its chip's React key and is
 * compared with `===`. They must therefore differ within a row. The row keeps no selection of its
 * own: the marked chip follows `value`.
 */
function Choice<Option extends string | number>(props: ChoiceProps<Option>) {
  const styles = useThemedStyles(makeStyles);
  return (
    <View style={styles.choice}>
      <Text style={styles.label}>{props.title}</Text>
      <View style={styles.chips}>
        {props.options.map((option) => (
          <Chip
            key={option}
            label={props.label(option)}
            accessibilityLabel={props.spokenLabel(option)}
            selected={option === props.value}
            onPress={() => props.onChoose(option)}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * Shared by `Panel` and `Choice`. The chips wrap, so long labels or large type continue on a new
 * line instead of running off the card.
 */
const makeStyles = ({ colors, fonts }: Theme) =>
  StyleSheet.create({
    card: { padding: spacing.lg, gap: spacing.lg, ...cardFrame(colors) },
    title: { ...fonts.bold, fontSize: fontSizes.title, color: colors.text },
    choice: { gap: spacing.sm },
    label: strongText(colors, fonts),
    chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  });
