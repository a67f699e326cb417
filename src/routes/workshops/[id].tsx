/*
 * Mounts a workshop's card for readers; `id` isn't passed as a prop.
 */
import { WorkshopCardScreen } from '@/workshops/card/WorkshopCardScreen';

export default function Route() {
  return <WorkshopCardScreen />;
}
