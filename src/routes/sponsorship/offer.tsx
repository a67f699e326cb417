/*
 * Mounts the sponsorship offer's editor, with nothing passed in from here.
 */
import { OfferScreen } from '@/people/sponsorship/editor/OfferScreen';

export default function Route() {
  return <OfferScreen />;
}
