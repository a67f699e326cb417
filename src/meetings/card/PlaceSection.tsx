/*
 * Lists where a meeting takes place, mixing the raw fields of the location with texts that
 * cardModel has already worked out, such as the usual place and the accessibility.
 */
import { Text } from '@/device/text';
import { makeFormStyles } from '@/frame/kit/formStyles';
import { LabelledValue } from '@/frame/kit/LabelledValue';
import { Section } from '@/frame/kit/Section';
import { useThemedStyles } from '@/frame/kit/ThemeProvider';
import { pl } from '@/text/pl';
import { countryCodeOf, countryName, districtOf, isForeign } from '../entries/places';
import type { MeetingLocation } from '../records';
import type { MeetingCardModel } from './cardModel';

const texts = pl.meetings.card;

interface PlaceSectionProps {
  /**
   * The location is passed beside the model because model.location may be null; the caller has to
   * rule that out first.
   */
  model: MeetingCardModel;
  location: MeetingLocation;
}

export function PlaceSection({ model, location }: PlaceSectionProps) {
  const styles = useThemedStyles(makeFormStyles);
  // Only a foreign place gets a country name; for the others the value is an empty string.
  const country = isForeign(location) ? countryName(countryCodeOf(location)) : '';
  return (
    <Section title={texts.place}>
      <LabelledValue label={texts.address} value={location.address} />
      <LabelledValue label={texts.district} value={districtOf(location)} />
      {model.usualPlace !== '' && <Text style={styles.small}>{model.usualPlace}</Text>}
      <LabelledValue label={texts.city} value={location.city} />
      <LabelledValue label={texts.country} value={country} />
      <LabelledValue label={texts.directions} value={location.directions} />
      <LabelledValue label={texts.parking} value={location.parking} />
      <LabelledValue label={texts.accessible} value={model.accessible} />
    </Section>
  );
}
