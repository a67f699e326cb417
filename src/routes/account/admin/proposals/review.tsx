import { PlaceholderScreen } from '@/frame/kit/PlaceholderScreen';
import { pl } from '@/text/pl';

export default function Route() {
  return (
    <PlaceholderScreen title={pl.meetingPanel.review.title} description={pl.accounts.entryHint} />
  );
}
