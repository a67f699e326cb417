import { PlaceholderScreen } from '@/frame/kit/PlaceholderScreen';
import { pl } from '@/text/pl';

export default function Route() {
  return (
    <PlaceholderScreen
      title={pl.sponsorship.admin.grant.title}
      description={pl.accounts.entryHint}
    />
  );
}
