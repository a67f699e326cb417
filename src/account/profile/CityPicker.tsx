/*
 * Lets a member search for a city by name and pick one, or clear the choice. The chosen city
 * belongs to the caller and comes back through value; only the typed query and the results live
 * here. Each keystroke starts a new search and makes the earlier ones stale, and a choice does the
 * same before it empties the field.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFontScale } from '@/device/fontScale';
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { hiddenFromScreenReader } from '@/frame/kit/hiddenFromScreenReader';
import { ListCard } from '@/frame/kit/ListCard';
import { TextButton } from '@/frame/kit/TextButton';
import { TextField } from '@/frame/kit/TextField';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { useNewest } from '@/frame/kit/useNewest';
import { getProfileService } from '@/services';
import { pl } from '@/text/pl';
import type { City } from './profileApi';

/**
 * Counted after trimming, so a letter and a space do not start a search yet.
 */
const SEARCH_FROM_LENGTH = 2;
/** With larger fonts the one line of the field can't show its whole placeholder. */
const PLACEHOLDER_FITS_TO = 1.2;

interface CityPickerProps {
  value: City | null;
  onChange: (city: City | null) => void;
  texts: {
    chosen: (city: City) => string;
    none: string;
    search: string;
    noResults: string;
    pick: (name: string, region: string) => string;
    /**
     * Label of the button that reports null, shown only while a city is chosen.
     */
    clear: string;
  };
}

export function CityPicker({ value, onChange, texts }: CityPickerProps) {
  const styles = useThemedStyles(makeFormStyles);
  // When the placeholder would be cut, the same text is shown above the field. It is hidden from
  // screen readers because the field already carries it as its label.
  const isPlaceholderCut = useFontScale() > PLACEHOLDER_FITS_TO;
  const [query, setQuery] = useState('');
  // Null means that there is nothing to show yet; an empty list shows the text for no results.
  const [found, setFound] = useState<City[] | null>(null);
  // Only the newest search may answer, and none after a choice.
  const begin = useNewest();

  const searchFor = async (text: string) => {
    setQuery(text);
    // Called before the length check, so that shortening the query also silences a search still
    // under way. Otherwise its late answer would bring back a list for text that is gone.
    const isNewest = begin();
    const wanted = text.trim();
    if (wanted.length < SEARCH_FROM_LENGTH) {
      setFound(null);
      return;
    }
    const result = await getProfileService().searchCities(wanted);
    if (isNewest()) setFound(result.kind === 'ok' ? result.data : []);
  };
  const choose = (city: City | null) => {
    // The returned check is not needed here. The call only makes running searches stale, so that
    // none reopens the list after the choice.
    begin();
    onChange(city);
    setQuery('');
    setFound(null);
  };
  return (
    <View style={layout.picker}>
      <Text style={styles.text}>{value ? texts.chosen(value) : texts.none}</Text>
      {isPlaceholderCut && (
        <Text {...hiddenFromScreenReader} style={styles.small}>
          {texts.search}
        </Text>
      )}
      <TextField
        label={texts.search}
        placeholder={texts.search}
        value={query}
        onChangeText={searchFor}
      />
      {found?.length === 0 && <Text style={styles.small}>{texts.noResults}</Text>}
      {found && found.length > 0 && (
        <ListCard>
          {found.map((city) => (
            <TextButton
              key={city.code}
              label={texts.pick(city.name, city.region)}
              onPress={() => choose(city)}
            />
          ))}
        </ListCard>
      )}
      {value && <TextButton label={texts.clear} onPress={() => choose(null)} />}
    </View>
  );
}

const { cityChosen, citySearch, cityNoResults, cityPick } = pl.account.profile;

/** For what a member tells of themselves; `none` says that they name no city. */
export const ownCityTexts = (none: string): CityPickerProps['texts'] => ({
  // This text gets the whole city, whereas pick gets name and region separately, so only this one
  // needs unpacking.
  chosen: ({ name, region }) => cityChosen(name, region),
  none,
  search: citySearch,
  noResults: cityNoResults,
  pick: cityPick,
  clear: none,
});

const layout = StyleSheet.create({ picker: { gap: spacing.sm } });
