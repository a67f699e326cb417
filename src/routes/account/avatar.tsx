/*
 * Mounts the avatar editor, which belongs to the people feature.
 */
import { AvatarScreen } from '@/people/avatars/editor/AvatarScreen';

export default function Route() {
  return <AvatarScreen />;
}
