/*
 * Puts the goal card on Today once the record is read and its goal is enabled; without the module,
 * nothing is read.
 */
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { GoalCard } from './GoalCard';
import { useCalls } from './useCalls';

export function CallsTodaySlot() {
  return useModuleAvailable('calls') ? <CallsGoal /> : null;
}

function CallsGoal() {
  const { value: view } = useCalls();
  return view?.enabled ? <GoalCard isOnToday view={view} /> : null;
}
