import { TodayScreen } from '@/frame/today/TodayScreen';

export default function Route() {
  return <TodayScreen />;
}
