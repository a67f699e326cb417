import type { ReactNode } from 'react';
import { useRunWhileOn } from '@/frame/storage/publicSet/useRunWhileOn';
import { getReadingsService } from '@/services';

/** Keeps the daily readings up to date for as long as the app runs. */
export function ReadingsProvider({ children }: { children: ReactNode }) {
  useRunWhileOn(getReadingsService(), ['readings']);
  return children;
}
