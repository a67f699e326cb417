import type { Profile } from '@/account/profile/profileApi';
import type { OfferFields } from '../records';

export const MAX_STEPS = 12;
export const MAX_CAPACITY = 10;
export const MAX_NOTE_LENGTH = 300;
const MAX_FELLOWSHIPS = 5;

/** How a first offer starts out. */
export const newOffer = ({ available, fellowships, city }: Profile): OfferFields => ({
  fellowships: fellowships.filter((code) => available.some((offered) => offered.code === code)),
  city,
  remoteOk: false,
  stepsDone: null,
  capacity: 1,
  contact: { call: true, sms: false, whatsapp: false },
  note: '',
});

/** Of what an offer names, the fellowships that can't be chosen any more. */
export const unavailableIn = ({ fellowships }: OfferFields, { available }: Profile): string[] =>
  fellowships.filter((code) => !available.some((offered) => offered.code === code));

export function isComplete({ fellowships, contact }: OfferFields): boolean {
  const { length } = fellowships;
  return length > 0 && length <= MAX_FELLOWSHIPS && Object.values(contact).includes(true);
}
