/*
 * Mounts the public workshop list, separate from the managed one under `account/admin`.
 */
import { WorkshopsScreen } from '@/workshops/list/WorkshopsScreen';

export default function Route() {
  return <WorkshopsScreen />;
}
