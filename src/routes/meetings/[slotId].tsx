/*
 * Mounts a meeting's card, addressed by a slot; `slotId` isn't passed as a prop.
 */
import { MeetingCardScreen } from '@/meetings/card/MeetingCardScreen';

export default function Route() {
  return <MeetingCardScreen />;
}
