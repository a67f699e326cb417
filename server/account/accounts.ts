import { Refusal } from '../http/Answer';
import type { World } from '../world';
import { worldState } from '../worldState';
import type { Account } from './records';
import { startingAccounts } from './startingAccounts';

export const accounts = worldState(startingAccounts);

/** The account that a number opens; one whose number has moved on is not among them. */
export function accountOfPhone(world: World, phone: string): Account | undefined {
  return accounts(world).find(
    (account) => account.phone === phone && account.standing !== 'replaced',
  );
}

export function accountById(world: World, id: string | null): Account | undefined {
  return accounts(world).find((account) => account.id === id);
}

export const isBlocked = ({ standing }: Account) => standing === 'frozen' || standing === 'banned';

export const maskPhone = (phone: string) => `+48 ••• ••• ${phone.slice(-3)}`;

export const accountView = (account: Account) => ({
  id: account.id,
  phone_masked: maskPhone(account.phone),
  created_at: isoTime(account.createdAt),
  recovery_ref: account.recoveryRef,
});

export const isoTime = (at: number) => new Date(at).toISOString();

/** The same code may arrive again, when the answer to its first sending was lost. */
export function refuseTakenReference(
  world: World,
  reference: string,
  secretHash: string,
  owner?: Account,
) {
  const holder = accounts(world).find((account) => account.recoveryRef === reference);
  if (!holder || (holder === owner && holder.recoverySecretHash === secretHash)) return;
  throw new Refusal(409, 'recovery_ref_taken');
}
