/*
 * Mounts the moderation notices under the account's own addresses.
 */
import { NoticesScreen } from '@/moderation/notices/NoticesScreen';

export default function Route() {
  return <NoticesScreen />;
}
