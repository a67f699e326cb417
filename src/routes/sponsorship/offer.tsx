import { PlaceholderScreen } from '@/frame/kit/PlaceholderScreen';
import { pl } from '@/text/pl';

export default function Route() {
  return (
    <PlaceholderScreen
      title={pl.sponsorship.editor.titleNew}
      description={pl.placeholders.people}
    />
  );
}
