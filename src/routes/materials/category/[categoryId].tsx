/*
 * Mounts one category of the materials; `categoryId` isn't passed as a prop.
 */
import { CategoryScreen } from '@/reading/materials/CategoryScreen';

export default function Route() {
  return <CategoryScreen />;
}
