/*
 * Mounts the launcher icon's screen, which belongs to the app lock feature.
 */
import { LauncherIconScreen } from '@/applock/launcherIcon/LauncherIconScreen';

export default function Route() {
  return <LauncherIconScreen />;
}
