import { TabsLayout } from '@/frame/shell/TabsLayout';

export default function Route() {
  return <TabsLayout />;
}
