/*
 * Serves a member's notices and takes one appeal against each. Two pairs of endpoints end in the
 * same noticesOf and appeal: an active member is known by the session, while a blocked one, whom
 * signedIn refuses, proves himself with a ticket and the PIN through blockedAccount. noticeView
 * turns the stored record into what is sent, and the state of an appeal is worked out on each
 * read, not stored.
 */
import * as v from 'valibot';
import { Refusal } from '../http/Answer';
import { type Call, endpoints, read } from '../http/endpoints';
import type { World } from '../world';
import { isBlocked, isoTime } from './accounts';
import { pin } from './pins';
import type { Account, Notice } from './records';
import { signedIn } from './sessions';
import { checkTicketPin, heldTicket } from './tickets';

const APPEAL_MIN = 10;
const APPEAL_MAX = 2000;

const appealForm = v.object({ message: v.string() });
const blockedProof = v.object({ ticket_secret: v.string(), pin });

export const noticeEndpoints = endpoints({
  'GET /api/account/notices': (call) => ({
    notices: noticesOf(call.world, signedIn(call).account),
  }),

  'POST /api/account/notices/seen': (call) => {
    const { account } = signedIn(call);
    const { up_to } = read(call, v.object({ up_to: v.pipe(v.number(), v.finite()) }));
    // Inclusive: with up_to 2, notices 1 and 2 become seen and 3 stays as it was.
    for (const notice of account.notices) if (notice.id <= up_to) notice.seen = true;
  },

  'POST /api/account/notices/{notice_id}/appeal': (call) => {
    const { account } = signedIn(call);
    return appeal(call.world, account, call.path.notice_id, read(call, appealForm).message);
  },

  'POST /api/auth/blocked-notices': (call) => {
    const account = blockedAccount(call, read(call, blockedProof));
    return {
      notices: noticesOf(call.world, account),
      frozen: true,
      banned: account.standing === 'banned',
    };
  },

  'POST /api/auth/blocked-notices/{notice_id}/appeal': (call) => {
    const form = read(call, v.object({ ...blockedProof.entries, ...appealForm.entries }));
    return appeal(call.world, blockedAccount(call, form), call.path.notice_id, form.message);
  },
});

/** The number alone shows nothing: it may have passed to somebody else. */
function blockedAccount({ world }: Pick<Call, 'world'>, proof: v.InferOutput<typeof blockedProof>) {
  const held = heldTicket(world, proof.ticket_secret);
  // Standing comes before the PIN: a ticket without a blocked account is refused as the wrong
  // kind, whatever PIN came with it.
  if (!held.account || !isBlocked(held.account)) throw new Refusal(409, 'ticket_wrong_kind');
  return checkTicketPin(world, held, proof.pin);
}

function noticesOf(world: World, account: Account) {
  const newestFirst = account.notices.toSorted((a, b) => b.createdAt - a.createdAt);
  return newestFirst.map((notice) => noticeView(world, notice));
}

function appeal(world: World, account: Account, id: string, message: string) {
  // The id is text from the path. One that isn't a number becomes NaN, which equals no id, and so
  // ends as a 404, as does the id of a notice that only another account has.
  const notice = account.notices.find((other) => other.id === Number(id));
  if (!notice) throw new Refusal(404, 'not_found');
  // Tested before the deadline, so a second appeal answers appeal_exists even after the time is
  // over. A decided appeal counts too.
  if (notice.appeal) throw new Refusal(409, 'appeal_exists');
  if (notice.appealUntil <= world.now()) throw new Refusal(409, 'appeal_closed');
  const text = message.trim();
  // Spreading counts code points, so an emoji stored as two UTF-16 units counts once. Surrounding
  // spaces are already gone and don't help to reach the minimum.
  const length = [...text].length;
  if (length < APPEAL_MIN || length > APPEAL_MAX) {
    throw new Refusal(400, 'appeal_message_required');
  }
  notice.appeal = { message: text, submittedAt: world.now(), decision: null };
  return noticeView(world, notice);
}

export function noticeView(world: World, notice: Notice) {
  // Whatever isn't taken out here is sent under its own name, so a field added to Notice reaches
  // the phone unless it is listed.
  const { appeal, appealUntil, createdAt, ...told } = notice;
  const decision = appeal?.decision;
  return {
    ...told,
    created_at: isoTime(createdAt),
    appeal: {
      state: appealState(world, notice),
      deadline: isoTime(appealUntil),
      message: appeal?.message ?? null,
      submitted_at: appeal ? isoTime(appeal.submittedAt) : null,
      outcome: decision?.outcome ?? null,
      response: decision?.response ?? null,
      decided_at: decision ? isoTime(decision.at) : null,
    },
  };
}

function appealState(world: World, { appeal, appealUntil }: Notice) {
  if (appeal) return appeal.decision ? 'decided' : 'pending';
  // Must agree with the check in appeal: at the very millisecond of appealUntil both call it
  // closed.
  return appealUntil > world.now() ? 'available' : 'closed';
}
