import { PlaceholderScreen } from '@/frame/kit/PlaceholderScreen';
import { pl } from '@/text/pl';

export default function Route() {
  return (
    <PlaceholderScreen
      title={pl.workshopsAdmin.editor.titleNew}
      description={pl.workshops.entryHint}
    />
  );
}
