import { PlaceholderScreen } from '@/frame/kit/PlaceholderScreen';
import { pl } from '@/text/pl';

export default function Route() {
  return <PlaceholderScreen title={pl.contacts.editTitle} description={pl.placeholders.people} />;
}
