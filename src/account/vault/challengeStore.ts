/*
 * Keeps the phone challenge and the install id in the secure vault. A challenge is stored as JSON
 * and checked when read back, so damaged text loads as null. Work that spans several waits takes
 * generation() first and hands it to save or installId; a wipe or invalidate in between then
 * refuses the late write.
 */
import * as v from 'valibot';
import { finiteNumber, parserOf, readJson } from '@/api/parser';
import { CHALLENGE_KEY, INSTALL_ID_KEY } from './secretKeys';
import { createSecureVault, getOrMake, refuseEarlierWrites } from './secureVault';

/** A phone number on its way to being proven. */
export interface PhoneChallenge {
  id: string;
  secret: string;
  expiresAt: number;
  /** Chosen once the number is verified, before the sign-in ticket is asked for. */
  ticketSecret?: string;
}

export interface ChallengeStore {
  load(): Promise<PhoneChallenge | null>;
  save(challenge: PhoneChallenge, generation?: number): Promise<void>;
  clear(): Promise<void>;
  installId(make: () => string, generation?: number): Promise<string>;
  generation(): number;
  invalidate(): void;
}

const parseChallenge = parserOf<PhoneChallenge>(() =>
  v.object({
    id: v.string(),
    secret: v.string(),
    expiresAt: finiteNumber(),
    ticketSecret: v.fallback(v.optional(v.string()), undefined),
  }),
);

export function createSecureChallengeStore(): ChallengeStore {
  const vault = createSecureVault();
  return {
    load: async () => readJson(await vault.get(CHALLENGE_KEY), parseChallenge),
    // The vault's answer is dropped: save ends normally even when a wipe kept the challenge from
    // being stored.
    save: async (challenge, generation) => {
      await vault.set(CHALLENGE_KEY, JSON.stringify(challenge), generation);
    },
    clear: () => vault.remove(CHALLENGE_KEY),
    // The default is taken at the time of the call, not when the queue gets to it, so a wipe in
    // between counts. The id is still returned then, but not stored.
    installId: (make, generation = vault.generation()) =>
      getOrMake(INSTALL_ID_KEY, make, generation),
    generation: vault.generation,
    invalidate: refuseEarlierWrites,
  };
}
