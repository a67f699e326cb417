import { randomUUID } from 'node:crypto';
import { Refusal } from '../http/Answer';
import { hashOf } from '../secrets';
import type { World } from '../world';
import type { Account } from './records';

/** The account that a number opens; one whose number has moved on is not among them. */
export function accountOfPhone(world: World, phone: string): Account | undefined {
  return world.accounts.find(
    (account) => account.phone === phone && account.standing !== 'replaced',
  );
}

export function accountById(world: World, id: string | null): Account | undefined {
  return world.accounts.find((account) => account.id === id);
}

export const isBlocked = ({ standing }: Account) => standing === 'frozen' || standing === 'banned';

export const maskPhone = (phone: string) => `+48 ••• ••• ${phone.slice(-3)}`;

/** Salted with the account, so that equal PINs look different. */
export const pinHash = (accountId: string, pin: string) => hashOf(`${accountId}:${pin}`);

export const accountView = (account: Account) => ({
  id: account.id,
  phone_masked: maskPhone(account.phone),
  created_at: isoTime(account.createdAt),
  recovery_ref: account.recoveryRef,
});

export const isoTime = (at: number) => new Date(at).toISOString();

interface NewAccount {
  phone: string;
  pin: string;
  recoveryRef: string;
  recoverySecretHash: string;
  createdAt: number;
}

export function newAccount({ pin, ...given }: NewAccount): Account {
  const id = randomUUID();
  return {
    ...given,
    id,
    standing: 'active',
    pinHash: pinHash(id, pin),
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

/** The same code may arrive again, when the answer to its first sending was lost. */
export function refuseTakenReference(
  world: World,
  reference: string,
  secretHash: string,
  owner?: Account,
) {
  const holder = world.accounts.find((account) => account.recoveryRef === reference);
  if (!holder || (holder === owner && holder.recoverySecretHash === secretHash)) return;
  throw new Refusal(409, 'recovery_ref_taken');
}
