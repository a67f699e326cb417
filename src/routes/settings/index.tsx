import { SettingsScreen } from '@/frame/more/SettingsScreen';

export default function Route() {
  return <SettingsScreen />;
}
