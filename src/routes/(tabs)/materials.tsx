/*
 * Puts the materials list in its tab; `(tabs)` adds nothing to the address.
 */
import { MaterialsScreen } from '@/reading/materials/MaterialsScreen';

export default function Route() {
  return <MaterialsScreen />;
}
