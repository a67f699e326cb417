import { SafetyScreen } from '@/frame/safety/SafetyScreen';

export default function Route() {
  return <SafetyScreen />;
}
