import { PlaceholderScreen } from '@/frame/kit/PlaceholderScreen';
import { pl } from '@/text/pl';

export default function Route() {
  return <PlaceholderScreen title={pl.reminders.help.title} description={pl.reminders.entryHint} />;
}
