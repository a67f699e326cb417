/*
 * Turns a push problem into its text; null stays null.
 */
import { pl } from '@/text/pl';
import type { PushProblem } from './PushStatus';

/**
 * The Record type makes a problem without a text a compile error.
 */
const texts: Record<PushProblem, string> = {
  denied: pl.push.denied,
  unavailable: pl.push.unavailable,
  network: pl.push.network,
  'rate-limited': pl.push.rateLimited,
  'signed-out': pl.push.signedOut,
  profile: pl.push.profile,
  consents: pl.push.consents,
  capacity: pl.push.capacity,
  error: pl.push.generic,
};

export const problemText = (problem: PushProblem | null) => problem && texts[problem];
