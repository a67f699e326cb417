/*
 * Translates the app's remote configuration into the set of flags that the reminders engine works
 * with. Each state is computed from the configuration and whether it has settled; listening also
 * depends on the device.
 */
import { speech } from '@/device/speech';
import { combineFlags, moduleFlagState } from '@/frame/config/moduleFlagState';
import type { ModuleKey } from '@/frame/config/moduleKeys';
import type { RemoteConfig } from '@/frame/config/remoteConfig';
import type { ReminderFlags } from './engine/Reconciler';

export function reminderFlags(config: RemoteConfig, isSettled: boolean): ReminderFlags {
  const state = (key: ModuleKey) => moduleFlagState(config, isSettled, key);
  return {
    reminders: state('reminders'),
    meetings: state('meetings'),
    gratitude: state('gratitude'),
    readings: state('readings'),
    // A build that can't speak must not offer to.
    listen: speech.isPresent() ? state('listen') : 'disabled',
    daycounter: state('daycounter'),
    presenceSchedule: combineFlags([
      state('accounts'),
      state('presence'),
      state('presence_schedule'),
    ]),
  };
}
