import { HelpScreen } from '@/frame/help/HelpScreen';

export default function Route() {
  return <HelpScreen />;
}
