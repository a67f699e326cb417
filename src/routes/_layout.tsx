import { RootLayout } from '@/frame/shell/RootLayout';

export default function Route() {
  return <RootLayout />;
}
