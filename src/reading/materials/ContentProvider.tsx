import type { ReactNode } from 'react';
import { useRunWhileOn } from '@/frame/storage/publicSet/useRunWhileOn';
import { getContentService } from '@/services';

/** Keeps the materials up to date for as long as the app runs. */
export function ContentProvider({ children }: { children: ReactNode }) {
  useRunWhileOn(getContentService(), ['content']);
  return children;
}
