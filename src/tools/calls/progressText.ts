/*
 * Puts the count into words; one that equals the goal already reads as enough.
 */
import { pl } from '@/text/pl';
import type { CallsView } from './callsState';

export const progressText = ({ count, goal }: CallsView): string =>
  count >= goal ? pl.calls.enough(count, goal) : pl.calls.progress(count, goal);
