/*
 * Draws the filters of the sponsor list: city, remote and fellowship. It holds no filter state
 * itself: each control hands its new value to change, and the parent gets the complete set through
 * onChange and passes it back in as filters. The profile only adds choices, the member's own city
 * and the available fellowships, so those parts are missing until it has loaded.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { CityPicker } from '@/account/profile/CityPicker';
import type { City } from '@/account/profile/profileApi';
import { Text } from '@/device/text';
import { Button } from '@/frame/kit/Button';
import { Chip } from '@/frame/kit/Chip';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Section } from '@/frame/kit/Section';
import { SwitchRow } from '@/frame/kit/SwitchRow';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { spacing } from '@/frame/kit/theme';
import { useLoaded } from '@/frame/kit/useLoaded';
import { getProfileService } from '@/services';
import { pl } from '@/text/pl';
import type { SponsorFilters } from '../sponsorshipApi';

const texts = pl.sponsorship.filters;

interface FilterChoiceProps {
  filters: SponsorFilters;
  onChange: (filters: SponsorFilters) => void;
}

export function FilterChoice({ filters, onChange }: FilterChoiceProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Without a profile there is less to choose from, but everything else works.
  const profile = useLoaded(useCallback(() => getProfileService().loadProfile(), [])).data;
  // Fields that aren't named keep their value: with a city set and remote off, switching remote on
  // hands over the same city with remote true.
  const change = (changed: Partial<SponsorFilters>) => onChange({ ...filters, ...changed });
  const { city, fellowship } = filters;
  // Without a profile or a city in it, the shortcut button is left out. It also goes once that
  // city is chosen; the codes are compared because the same city can come as two different
  // objects, one from the profile and one from the picker.
  const ownCity = profile?.city;
  return (
    <Section title={texts.title}>
      <Text style={styles.text}>{texts.city}</Text>
      <CityPicker value={city} onChange={(chosen) => change({ city: chosen })} texts={CITY_TEXTS} />
      {ownCity && ownCity.code !== city?.code && (
        <Button label={texts.myCity} onPress={() => change({ city: ownCity })} />
      )}
      <SwitchRow
        label={texts.remote}
        value={filters.remote}
        onValueChange={(remote) => change({ remote })}
      />
      {profile && profile.available.length > 0 && (
        <>
          <Text style={styles.text}>{texts.fellowship}</Text>
          <View role="radiogroup" aria-label={texts.fellowship} style={layout.chips}>
            <Chip
              role="radio"
              label={texts.all}
              selected={fellowship === null}
              onPress={() => change({ fellowship: null })}
            />
            {profile.available.map(({ code, name }) => (
              <Chip
                key={code}
                role="radio"
                label={code}
                accessibilityLabel={`${code}, ${name}`}
                selected={fellowship === code}
                onPress={() => change({ fellowship: code })}
              />
            ))}
          </View>
        </>
      )}
    </Section>
  );
}

/**
 * Kept outside the component, so the picker gets the same object at each render. It may stand
 * below the component because it is read only on rendering, when the module has run to its end.
 */
const CITY_TEXTS = {
  chosen: ({ name }: City) => texts.cityChosen(name),
  none: texts.cityAny,
  search: texts.citySearch,
  noResults: texts.cityNoResults,
  pick: texts.cityPick,
  clear: texts.cityClear,
};

const layout = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
});
