import type { ReactNode } from 'react';
import { usePrivateScreen } from '@/frame/privacy/usePrivateScreen';

/** Keeps the screen private for as long as it shows recovery codes. */
export function PrivateCodes({ children }: { children: ReactNode }) {
  usePrivateScreen();
  return children;
}
