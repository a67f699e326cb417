/*
 * Hands out the world's events and changes one by its id through `changeEvent`, without the form's
 * checks, so that an edit begun on the earlier version is refused.
 */
import type { World } from '../world';
import { changeEvent } from './administration';
import { meetingEvents } from './meetingEvents';
import type { EventContent } from './records';

export const meetingEventControls = {
  meetingEvents: (world: World) => meetingEvents(world),
  /** As another admin would. */
  changeMeetingEvent(world: World, id: string, changes: Partial<EventContent>) {
    const event = meetingEvents(world).find((one) => one.id === id);
    if (!event) throw new Error(`There is no event ${id}`);
    changeEvent(world, event, changes);
  },
};
