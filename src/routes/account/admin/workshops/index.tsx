/*
 * Nests the managed workshops in `WorkshopsAdminRoute`, which takes children where `WorkshopRoute`
 * takes a component.
 */
import { ManagedWorkshopsScreen } from '@/workshops/admin/list/ManagedWorkshopsScreen';
import { WorkshopsAdminRoute } from '@/workshops/admin/WorkshopsAdminRoute';

export default function Route() {
  return (
    <WorkshopsAdminRoute>
      <ManagedWorkshopsScreen />
    </WorkshopsAdminRoute>
  );
}
