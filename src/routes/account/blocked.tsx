/*
 * Mounts the screen of blocked people, which belongs to the moderation feature.
 */
import { BlockedScreen } from '@/moderation/blocks/BlockedScreen';

export default function Route() {
  return <BlockedScreen />;
}
