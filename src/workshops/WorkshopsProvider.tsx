import type { ReactNode } from 'react';
import { useRunWhileOn } from '@/frame/storage/publicSet/useRunWhileOn';
import { getWorkshopsService } from '@/services';

/** Keeps the workshops up to date for as long as the app runs. */
export function WorkshopsProvider({ children }: { children: ReactNode }) {
  useRunWhileOn(getWorkshopsService(), ['workshops']);
  return children;
}
