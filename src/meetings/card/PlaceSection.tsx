import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { countryCodeOf, countryName, districtOf, isForeign } from '../entries/places';
import type { MeetingLocation } from '../records';
import type { MeetingCardModel } from './cardModel';
import { Field } from './Field';

const texts = pl.meetings.card;

interface PlaceSectionProps {
  model: MeetingCardModel;
  location: MeetingLocation;
}

export function PlaceSection({ model, location }: PlaceSectionProps) {
  const styles = useThemedStyles(makeFormStyles);
  const country = isForeign(location) ? countryName(countryCodeOf(location)) : '';
  return (
    <Section title={texts.place}>
      <Field label={texts.address} value={location.address} />
      <Field label={texts.district} value={districtOf(location)} />
      {model.usualPlace !== '' && <Text style={styles.small}>{model.usualPlace}</Text>}
      <Field label={texts.city} value={location.city} />
      <Field label={texts.country} value={country} />
      <Field label={texts.directions} value={location.directions} />
      <Field label={texts.parking} value={location.parking} />
      <Field label={texts.accessible} value={model.accessible} />
    </Section>
  );
}
