import { PlaceholderScreen } from '@/frame/kit/PlaceholderScreen';
import { pl } from '@/text/pl';

export default function Route() {
  return (
    <PlaceholderScreen
      title={pl.meetingPanel.proposals.title}
      description={pl.accounts.entryHint}
    />
  );
}
