/*
 * Serves what signed-in members do with their whole account: read it, export it, delete it, end
 * its sessions or change its recovery code. Reading needs a session; the other operations on the
 * account go through readConfirmed, whose form includes the PIN, and get the account and the
 * checked form from it. Accounts and finished deletions are kept per world, so two worlds share
 * neither.
 */
import * as v from 'valibot';
import { roleView } from '../admin/groupRights';
import { Refusal } from '../http/Answer';
import { endpoints } from '../http/endpoints';
import type { World } from '../world';
import { worldState } from '../worldState';
import { accounts, accountView, isoTime, refuseTakenReference } from './accounts';
import { consentHistory, owedConsents } from './consents';
import { noticeView } from './notices';
import { pin, readConfirmed } from './pins';
import { profileView } from './profile';
import type { Account } from './records';
import { revokeSessions, signedIn } from './sessions';

/** When an account was deleted, by the identifier that the phone gave to its request. */
const deletions = worldState(() => new Map<string, number>());

/**
 * The least that a confirmed operation has to send. Operations with more fields spread its entries
 * into their own form, so the PIN is described in one place.
 */
const confirmation = v.object({ pin });

export const accountEndpoints = endpoints({
  'GET /api/account/me': (call) => accountMe(call.world, signedIn(call).account),

  'POST /api/account/logout-all': (call) => {
    // Ends the session that makes this call too, as it revokes those of the whole account.
    revokeSessions(call.world, readConfirmed(call, confirmation).account);
  },

  'POST /api/account/delete': (call) => {
    const { world } = call;
    const { account, form } = readConfirmed(
      call,
      v.object({ ...confirmation.entries, operation_id: v.pipe(v.string(), v.nonEmpty()) }),
    );
    // The account leaves the list at once, which frees its number for registering. A deletion with
    // a due date is a separate thing, kept in the account's deletion field.
    accounts(world).splice(accounts(world).indexOf(account), 1);
    // Kept outside the account, so that a phone that lost the answer can still learn the result by
    // its own identifier.
    deletions(world).set(form.operation_id, world.now());
  },

  'GET /api/account-deletions/{operation_id}': ({ world, path }) => {
    // Needs no session, since the one that asked for the deletion is gone. An unknown identifier
    // means that no deletion was recorded under it.
    const deletedAt = deletions(world).get(path.operation_id);
    if (deletedAt === undefined) throw new Refusal(404, 'not_found');
    return { deleted_at: isoTime(deletedAt) };
  },

  'POST /api/account/delete/cancel': (call) => {
    const { account } = readConfirmed(call, confirmation);
    // Cancelling when nothing is scheduled changes nothing and succeeds as well.
    account.deletion = null;
    return accountMe(call.world, account);
  },

  'POST /api/account/export': (call) => {
    const { world } = call;
    const { account } = readConfirmed(call, confirmation);
    return {
      exported_at: isoTime(world.now()),
      account: { ...accountView(account), phone: account.phone },
      profile: profileView(account),
      consents: consentHistory(world, account),
      roles: account.roles,
      notices: account.notices.map((notice) => noticeView(world, notice)),
    };
  },

  'POST /api/account/recovery-code': (call) => {
    const { account, form } = readConfirmed(
      call,
      v.object({
        ...confirmation.entries,
        new_recovery_ref: v.pipe(v.string(), v.length(10)),
        new_recovery_secret_hash: v.pipe(v.string(), v.regex(/^[0-9a-f]{64}$/)),
      }),
    );
    const { new_recovery_ref, new_recovery_secret_hash } = form;
    // Passing the account as owner lets it send its current reference again with the same hash.
    // The check comes before both assignments, so a refusal leaves the old code in force.
    refuseTakenReference(call.world, new_recovery_ref, new_recovery_secret_hash, account);
    account.recoveryRef = new_recovery_ref;
    account.recoverySecretHash = new_recovery_secret_hash;
    return accountView(account);
  },
});

/**
 * The member's own view, also answered after a deletion is cancelled. Without a scheduled deletion
 * or a verification, those fields stay null instead of becoming dates.
 */
function accountMe(world: World, account: Account) {
  const { deletion, roles, verifiedAt, notices } = account;
  return {
    ...accountView(account),
    consents_required: owedConsents(world, account),
    deletion: deletion && {
      scheduled_at: isoTime(deletion.scheduledAt),
      due_at: isoTime(deletion.dueAt),
      source: deletion.source,
    },
    roles: roles.map((role) => roleView(world, role)),
    verified: verifiedAt !== null,
    verified_at: verifiedAt && isoTime(verifiedAt),
    notices: { total: notices.length, unseen: notices.filter(({ seen }) => !seen).length },
  };
}
