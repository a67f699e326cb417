/*
 * Lets main administrators page through reports, look at a reported photo and decide. Each
 * endpoint first passes through mainAdmin; a decision, whether from the endpoint or from
 * moderationControls, ends in decide. That function makes its refusals before it writes anything,
 * then records the decision on the shared report object, which moves the report from the open
 * queue to the decided one, and carries the consequences over to the target's account.
 */
import * as v from 'valibot';
import { DECISIONS, type Decision, NOTE_MAX, NOTE_MIN } from '../../src/moderation/vocabulary';
import { accountById, isBlocked, isoTime } from '../account/accounts';
import type { Account } from '../account/records';
import { revokeSessions, signedIn } from '../account/sessions';
import { Answer, Refusal } from '../http/Answer';
import { type Call, endpoints, read } from '../http/endpoints';
import { photoBytes, removePhoto } from '../people/avatars';
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { displayOf } from './blocks';
import type { Report } from './records';
import { photoOf, reports } from './reports';

const PAGE = 20;
const APPEAL_DAYS = 180;

export const decisionEndpoints = endpoints({
  'GET /api/admin/reports': (call) => {
    const { world, query } = call;
    const admin = mainAdmin(call);
    const wantsDecided = query.get('status') === 'decided';
    // Without the parameter the bound is infinite, so the first page starts at the newest report.
    // Text that is no number becomes NaN, which no id is below, and the page is empty.
    const before = Number(query.get('before') ?? Number.POSITIVE_INFINITY);
    const found = reports(world)
      // Nobody reads who reported them.
      .filter(({ targetId }) => targetId !== admin.id)
      .filter(({ id, decision }) => id < before && (decision !== null) === wantsDecided)
      .toSorted((a, b) => b.id - a.id);
    // The last id on the page is the cursor for the next. With matches 1 to 25, the first page
    // holds 25 down to 6 and next_before is 6; the second asks for ids below 6, gets 5 down to 1,
    // and its cursor is null.
    const page = found.slice(0, PAGE);
    return {
      results: page.map((report) => queueView(world, report)),
      next_before: found.length > PAGE ? (page.at(-1)?.id ?? null) : null,
    };
  },

  'GET /api/admin/reports/{id}/avatar': (call) => {
    mainAdmin(call);
    const { targetId, photoSha256 } = reportOf(call);
    const photo = photoBytes(call.world, targetId);
    // Shows the picture only while it is still the one that was reported. After a change of photo
    // the hashes differ, and a report filed without a hash doesn't match either, so both answer
    // 404.
    if (!photo || photoSha256 !== photoOf(call.world, targetId)) {
      throw new Refusal(404, 'not_found');
    }
    return new Answer(200, photo.bytes, { 'Content-Type': photo.type });
  },

  'POST /api/admin/reports/{id}/decide': (call) => {
    const { world } = call;
    const admin = mainAdmin(call);
    const report = reportOf(call);
    const { decision, note } = read(
      call,
      v.object({ decision: v.picklist(DECISIONS), note: v.pipe(v.string(), v.trim()) }),
    );
    // Spreading counts code points, so an emoji that takes two UTF-16 units counts as one. The
    // note is already trimmed here, so spaces at its ends don't help to reach the minimum.
    if ([...note].length < NOTE_MIN || [...note].length > NOTE_MAX) {
      throw new Refusal(400, 'invalid_note');
    }
    // Administrators decide neither on what they reported nor on what was reported about them. The
    // check stands here and not in decide, so moderationControls isn't bound by it.
    if ([report.reporterId, report.targetId].includes(admin.id)) {
      throw new Refusal(409, 'self_involved');
    }
    decide(world, report, decision, note);
    return { id: report.id, status: 'decided', decision };
  },
});

function mainAdmin(call: Call): Account {
  const { account } = signedIn(call);
  const isMain = account.roles.some(
    ({ role, status }) => role === 'main_admin' && status === 'active',
  );
  if (!isMain) throw new Refusal(403, 'forbidden');
  return account;
}

/**
 * An id in the path that isn't a number becomes NaN, equals no report's id and gives 404 like an
 * unknown one.
 */
function reportOf({ world, path }: { world: World; path: { id: string } }): Report {
  const report = reports(world).find(({ id }) => id === Number(path.id));
  if (!report) throw new Refusal(404, 'not_found');
  return report;
}

/** What the moderators decide reaches the person at once: their account, their photo, a notice. */
function decide(world: World, report: Report, decision: Decision, note: string) {
  // A report is decided once. This and the two refusals below must stay ahead of the first write,
  // or a refused decision would leave the report marked as decided.
  if (report.decision) throw new Refusal(409, 'already_decided');
  const target = accountById(world, report.targetId);
  const takesAccount = decision === 'freeze' || decision === 'ban';
  // A main_admin role of any status protects against freeze and ban, while mainAdmin asks for an
  // active one. A warning is still possible.
  if (takesAccount && target?.roles.some(({ role }) => role === 'main_admin')) {
    throw new Refusal(409, 'target_is_main_admin');
  }
  if (decision === 'ban' && target?.standing === 'replaced') {
    throw new Refusal(409, 'target_unbound');
  }
  // Recorded even if the target has no account, as with a townsperson; there is then nobody to
  // notify and the function stops after it.
  report.decision = { kind: decision, note, at: world.now() };
  if (decision === 'no_action' || !target) return;

  // Every decision but no_action takes the photo down after an avatar report, a warning included,
  // and bars new photos for 30 days.
  if (report.subject === 'avatar') removePhoto(world, target.id, 30);
  // Notice ids start at 101: the 100 in Math.max is the floor for an empty list. With notices 101
  // and 104 the next is 105.
  target.notices.push({
    id: Math.max(100, ...target.notices.map(({ id }) => id)) + 1,
    kind: decision,
    source: 'moderation',
    createdAt: world.now(),
    text: note,
    subject: report.subject,
    reason: report.reason,
    seen: false,
    appealUntil: world.now() + APPEAL_DAYS * DAY_MS,
    appeal: null,
  });
  // A warning ends with the notice. Freeze and ban also change the standing and end the sessions.
  if (takesAccount) {
    target.standing = decision === 'ban' ? 'banned' : 'frozen';
    revokeSessions(world, target);
  }
}

function queueView(world: World, report: Report) {
  const target = accountById(world, report.targetId);
  // Includes the report being shown, so a target's first report already counts 1 among the open
  // ones.
  const onTarget = reports(world).filter(({ targetId }) => targetId === report.targetId);
  // Three open reports from two people give a total of 3 and 2 reporters, which tells several
  // complainants from a single persistent one.
  const open = onTarget.filter(({ decision }) => !decision);
  const filed = reports(world).filter(({ reporterId }) => reporterId === report.reporterId);
  const counted = (kind: Decision, among: Report[]) =>
    among.filter(({ decision }) => decision?.kind === kind).length;
  const person = (id: string) => ({ person_id: id, display: displayOf(world, id) });
  // Undefined once the reporter's account is gone. The report stays in the queue then, with null
  // for both the reporter and their statistics.
  const reporter = accountById(world, report.reporterId);
  return {
    id: report.id,
    created_at: isoTime(report.createdAt),
    subject: report.subject,
    subject_ref: report.subjectRef,
    reason: report.reason,
    message: report.message,
    reporter: reporter ? person(reporter.id) : null,
    reporter_stats: reporter
      ? { total: filed.length, no_action: counted('no_action', filed) }
      : null,
    target: person(report.targetId),
    target_history: Object.fromEntries(DECISIONS.map((kind) => [kind, counted(kind, onTarget)])),
    target_open_reports: {
      total: open.length,
      reporters: new Set(open.map(({ reporterId }) => reporterId)).size,
    },
    target_frozen: target ? isBlocked(target) : false,
    ...(report.subject === 'avatar' && {
      avatar_available:
        report.photoSha256 !== null && report.photoSha256 === photoOf(world, report.targetId),
    }),
    target_unbound: target?.standing === 'replaced',
    status: report.decision ? 'decided' : 'open',
    decision: report.decision?.kind ?? null,
    decision_note: report.decision?.note ?? '',
    decided_at: report.decision ? isoTime(report.decision.at) : null,
  };
}

/**
 * These skip the role, the note's length and the check for self-involvement, but the refusals
 * inside decide still apply.
 */
export const moderationControls = {
  /** As another main administrator does it. */
  decideReport(world: World, reportId: number, decision: Decision, note: string) {
    const report = reports(world).find(({ id }) => id === reportId);
    if (!report) throw new Error(`There is no report ${reportId}`);
    decide(world, report, decision, note);
  },
  reports: (world: World) => reports(world),
};
