/*
 * Builds the record of a fresh active account and derives PIN hashes the one way that opening,
 * checking and recovering an account share.
 */
import { hashOf } from '../secrets';
import type { Account } from './records';

interface NewAccount {
  id: string;
  phone: string;
  pin: string;
  recoveryRef: string;
  recoverySecretHash: string;
  createdAt: number;
}

/**
 * The PIN is split off before the spread, so the record keeps its hash and not the digits.
 */
export function newAccount({ pin, ...given }: NewAccount): Account {
  return {
    ...given,
    standing: 'active',
    pinHash: pinHash(given.id, pin),
    pinFailures: 0,
    pinLockedUntil: 0,
    consents: [],
    profile: null,
    roles: [],
    verifiedAt: null,
    notices: [],
    deletion: null,
  };
}

/** Salted with the account, so that equal PINs look different. */
export const pinHash = (accountId: string, pin: string) => hashOf(`${accountId}:${pin}`);
