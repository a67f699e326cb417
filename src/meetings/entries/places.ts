import { pl } from '@/text/pl';
import type { MeetingLocation } from '../records';
import { nameIn } from './names';

export const HOME_COUNTRY = 'PL';

/** A street, square or estate, up to the next comma or parenthesis. */
const STREET = /(?<![A-Za-z0-9\u00C0-\u024F])(?:ul|al|os|pl)\.\s*[^,()]*/i;

export const districtOf = (location: MeetingLocation | null) => location?.district.trim() ?? '';

/** "Parafia św. Anny, ul. Długa 5 (salka)" is short "ul. Długa 5". */
export function shortAddress(address: string): string {
  const street = STREET.exec(address)?.[0] ?? address;
  return street.trim();
}

/** Address and city on one line, as far as they are known. */
export const fullAddress = ({ address, city }: MeetingLocation) =>
  [address.trim(), city.trim()].filter(Boolean).join(', ');

export function countryCodeOf(location: MeetingLocation | null): string {
  const country = location?.country;
  return typeof country === 'string' ? country.trim().toUpperCase() : '';
}

export const countryName = (code: string) => nameIn(pl.meetings.countries, code);

export function isForeign(location: MeetingLocation | null): boolean {
  const code = countryCodeOf(location);
  return code !== '' && code !== HOME_COUNTRY;
}
