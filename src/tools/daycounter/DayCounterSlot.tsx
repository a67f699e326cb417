/*
 * Shows the counter's card where the module is available and the stored counter is enabled, and
 * nothing otherwise.
 */
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { DayCounterCard } from './DayCounterCard';
import { useDayCounter } from './useDayCounter';

export function DayCounterSlot() {
  // The counter is read in a component of its own, so nothing is loaded while the module is off.
  return useModuleAvailable('daycounter') ? <OwnCounter /> : null;
}

function OwnCounter() {
  const { value } = useDayCounter();
  return value?.enabled ? <DayCounterCard state={value} /> : null;
}
