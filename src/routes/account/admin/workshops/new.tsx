/*
 * Nests the new workshop form in `WorkshopsAdminRoute`; the fixed `new` wins over `[id]`.
 */
import { NewWorkshopScreen } from '@/workshops/admin/editor/NewWorkshopScreen';
import { WorkshopsAdminRoute } from '@/workshops/admin/WorkshopsAdminRoute';

export default function Route() {
  return (
    <WorkshopsAdminRoute>
      <NewWorkshopScreen />
    </WorkshopsAdminRoute>
  );
}
