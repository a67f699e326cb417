/*
 * Gives React components the intro's phase and a way to dismiss it.
 */
import { useSnapshot } from '@/frame/state/useSnapshot';
import { getSafetyIntro } from '@/services';

export function useSafetyIntro() {
  const intro = getSafetyIntro();
  // The arrow keeps `this`: unlike subscribe and getSnapshot, dismiss is an ordinary method.
  return { phase: useSnapshot(intro), dismiss: () => intro.dismiss() };
}
