/*
 * Gathers the push actions offered as controls. While sending is off, `sendPush` sends nothing,
 * but `withdrawPush` still works.
 */
import type { World } from '../world';
import { recordMeetingChange } from './meetingChanges';
import { sendPush, withdrawPush } from './messages';
import { pushState } from './registrations';

export const pushControls = {
  sendPush,
  withdrawPush,
  changeMeeting: (world: World, slotId: number) => recordMeetingChange(world, slotId),
  setPushSending(world: World, available: boolean) {
    pushState(world).sendingAvailable = available;
  },
};
