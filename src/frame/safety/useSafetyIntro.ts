/*
 * Ties the safety intro service to React: drawings follow its snapshot, and dismiss goes straight
 * to it.
 */
import { getSafetyIntro } from '@/services';
import { useSnapshot } from '../state/useSnapshot';

export function useSafetyIntro() {
  const intro = getSafetyIntro();
  return { phase: useSnapshot(intro), dismiss: () => intro.dismiss() };
}
