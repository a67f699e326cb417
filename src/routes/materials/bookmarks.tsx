import { PlaceholderScreen } from '@/frame/kit/PlaceholderScreen';
import { pl } from '@/text/pl';

export default function Route() {
  return (
    <PlaceholderScreen title={pl.content.bookmarks.title} description={pl.placeholders.materials} />
  );
}
