import { PlaceholderScreen } from '@/frame/kit/PlaceholderScreen';
import { pl } from '@/text/pl';

export default function Route() {
  return (
    <PlaceholderScreen title={pl.readings.title} description={pl.readings.settings.entryHint} />
  );
}
