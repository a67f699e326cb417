import { MoreScreen } from '@/frame/more/MoreScreen';

export default function Route() {
  return <MoreScreen />;
}
