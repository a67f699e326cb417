import { RootLayout } from '@/shell/RootLayout';

/** A screen that a link opens has the tabs behind it, so that there is a way back. */
export const unstable_settings = { anchor: '(tabs)' };

export default function Route() {
  return <RootLayout />;
}
