/*
 * Frames the tab routes of this folder with the shared `TabsLayout`.
 */
import { TabsLayout } from '@/shell/TabsLayout';

export default function Route() {
  return <TabsLayout />;
}
