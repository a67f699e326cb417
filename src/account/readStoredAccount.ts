import type { AccountParts } from './accountParts';
import { NOTHING_KNOWN } from './accountState';
import { DELETION_OP_KEY, PENDING_CODE_KEY, TICKET_KEY } from './vault/secretKeys';

const SIGNED_OUT = { ...NOTHING_KNOWN, status: 'signed-out' } as const;

/** Takes up the account where the last run of the app has left it. */
export async function readStoredAccount(parts: AccountParts) {
  const { vault, session, state, tickets, codes, clearing, deletion } = parts;
  const generation = vault.generation();
  const [storedTicket, storedCodes, storedDeletion] = await Promise.all([
    vault.get(TICKET_KEY),
    vault.get(PENDING_CODE_KEY),
    vault.get(DELETION_OP_KEY),
    session.load(),
  ]);
  if (vault.generation() !== generation) return;

  tickets.load(storedTicket);
  codes.load(storedCodes);
  deletion.load(storedDeletion);
  // The server may have ended the session that was read a moment ago.
  const status = session.get() ? { status: 'signed-in' as const } : SIGNED_OUT;
  const known = state.getSnapshot();
  const found = { ...known, ...status, ticket: tickets.summary, pendingCodes: codes.list };
  // Most reads bring nothing new, and every screen would draw itself again.
  if (JSON.stringify(found) !== JSON.stringify(known)) state.set(found);

  if (!(await clearing.check())) await deletion.check();
}
