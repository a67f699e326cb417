/*
 * Mounts the starter tool; the app's own home is `/`, not this address.
 */
import { StarterScreen } from '@/tools/starter/StarterScreen';

export default function Route() {
  return <StarterScreen />;
}
