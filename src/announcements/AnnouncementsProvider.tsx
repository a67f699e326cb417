import type { ReactNode } from 'react';
import { useRunWhileOn } from '@/frame/storage/publicSet/useRunWhileOn';
import { getPublicAnnouncements } from '@/services';

/** Keeps the announcements for everybody up to date for as long as the app runs. */
export function AnnouncementsProvider({ children }: { children: ReactNode }) {
  useRunWhileOn(getPublicAnnouncements(), ['announcements']);
  return children;
}
