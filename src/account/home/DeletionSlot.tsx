/*
 * Shows the deletion banner only while the accounts module is available and a member is signed in,
 * reading the account's state only after the module check.
 */
import { useModuleAvailable } from '@/frame/config/ConfigProvider';
import { useAccount } from '../useAccount';
import { DeletionBanner } from './DeletionBanner';

export function DeletionSlot() {
  return useModuleAvailable('accounts') ? <ScheduledDeletion /> : null;
}

function ScheduledDeletion() {
  const { state, service } = useAccount();
  if (state.status !== 'signed-in') return null;
  return <DeletionBanner service={service} state={state} />;
}
