/*
 * Takes in reports about people, their photos and their content, and keeps them in the list that
 * the moderators decide on. Each POST endpoint turns its request into a Draft that names the
 * target and the subject, and file then applies the shared checks and limits and appends the
 * report. For announcements and meeting events the target comes from a lookup that the owning
 * feature hands to readAuthorsFrom, so it has to be registered before such a report can succeed.
 */
import * as v from 'valibot';
import { REASONS, SUBJECTS } from '../../src/moderation/vocabulary';
import { isoTime } from '../account/accounts';
import { signedInWithConsents } from '../account/consents';
import { signedIn } from '../account/sessions';
import { Refusal } from '../http/Answer';
import { endpoints, read } from '../http/endpoints';
import { avatarField } from '../people/avatars';
import { countUse, DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { worldState } from '../worldState';
import { isKnown } from './blocks';
import type { Report } from './records';
import { startingReports } from './startingReports';

/**
 * Open reports that one member may have about the same person. Decided ones don't count, so a
 * decision frees a place.
 */
const OPEN_PER_PERSON = 3;
/**
 * Counted over all the people that a member reports.
 */
const A_DAY = 10;

/**
 * Callers get the live list and its own objects: file appends to it, and a moderator's decision is
 * written straight into the report found here.
 */
export const reports = worldState(startingReports);

/** Who stands behind a piece of content; each feature with reportable content adds its own. */
type AuthorOf = (world: World, id: string) => string | null;

/**
 * Until a feature registers its lookup, the author is null and reporting that kind of content
 * answers 404. The table is shared by all worlds, which is why a lookup is given the world.
 */
const authors: { announcement: AuthorOf; meeting_event: AuthorOf } = {
  announcement: () => null,
  meeting_event: () => null,
};

/** Called by the features whose content can be reported. */
export function readAuthorsFrom(kind: keyof typeof authors, authorOf: AuthorOf) {
  // A later registration for the same kind replaces the earlier one.
  authors[kind] = authorOf;
}

const form = v.object({
  reason: v.picklist(REASONS),
  message: v.pipe(v.string(), v.maxLength(2000)),
});
/**
 * The reference may be empty, since the pattern admits zero to 80 characters.
 */
const personForm = v.object({
  ...form.entries,
  person_id: v.string(),
  subject: v.picklist(SUBJECTS),
  subject_ref: v.pipe(v.string(), v.regex(/^[A-Za-z0-9:_-]{0,80}$/)),
});

type Draft = Pick<Report, 'targetId' | 'subject' | 'subjectRef' | 'reason' | 'message'>;

export const reportEndpoints = endpoints({
  'GET /api/account/reports': (call) => {
    const { account } = signedIn(call);
    const own = reports(call.world).filter(({ reporterId }) => reporterId === account.id);
    return own.toReversed().map(ownView);
  },

  'POST /api/account/reports': (call) => {
    const reporter = signedInWithConsents(call).id;
    const { person_id, subject, subject_ref, ...given } = read(call, personForm);
    const about = { targetId: person_id, subject, subjectRef: subject_ref };
    return file(call.world, reporter, { ...given, ...about });
  },

  'POST /api/avatars/{person_id}/report': (call) => {
    const reporter = signedInWithConsents(call).id;
    const targetId = call.path.person_id;
    // Somebody who shows a preset or no avatar has no hash, so there is nothing to report.
    if (!photoOf(call.world, targetId)) throw new Refusal(404, 'not_found');
    return file(call.world, reporter, {
      ...read(call, form),
      targetId,
      subject: 'avatar',
      subjectRef: '',
    });
  },

  'POST /api/announcements/{id}/report': (call) => {
    const reporter = signedInWithConsents(call).id;
    return file(call.world, reporter, contentDraft(call, 'announcement', read(call, form)));
  },

  'POST /api/meeting-events/{id}/report': (call) => {
    const reporter = signedInWithConsents(call).id;
    return file(call.world, reporter, contentDraft(call, 'meeting_event', read(call, form)));
  },
});

function contentDraft(
  { world, path }: { world: World; path: { id: string } },
  subject: keyof typeof authors,
  given: v.InferOutput<typeof form>,
): Draft {
  // The request carries only the id of the content; who is answerable for it is looked up here.
  const targetId = authors[subject](world, path.id);
  if (targetId === null) throw new Refusal(404, 'not_found');
  return { ...given, targetId, subject, subjectRef: path.id };
}

/** A report that is sent again because its answer was lost is still one report. */
function file(world: World, reporterId: string, draft: Draft) {
  // Townspeople are known too, so somebody without an account can be reported.
  if (!isKnown(world, draft.targetId)) throw new Refusal(404, 'not_found');
  if (draft.targetId === reporterId) throw new Refusal(400, 'invalid_person_id');
  const open = reports(world).filter(
    (report) =>
      report.reporterId === reporterId && report.targetId === draft.targetId && !report.decision,
  );
  // Searched before both limits, so a resend still succeeds when the member has three open reports
  // or has used up the day. All four compared fields must match: another reason makes another
  // report, and so does the same text once the first has been decided.
  const same = open.find((report) => isSame(report, draft));
  if (same) return { id: same.id, status: 'open' };

  if (open.length >= OPEN_PER_PERSON) throw new Refusal(409, 'report_limit_pair');
  // Comes after the other refusals, so that neither they nor a resend use up one of the ten.
  countUse(world, `reports by ${reporterId}`, { times: A_DAY, withinMs: DAY_MS });
  // The hash is taken at filing, which lets the moderators tell later whether the person still
  // shows that photo. The id is one above the highest, and 1 in an empty list.
  const report: Report = {
    ...draft,
    id: Math.max(0, ...reports(world).map(({ id }) => id)) + 1,
    reporterId,
    createdAt: world.now(),
    photoSha256: draft.subject === 'avatar' ? photoOf(world, draft.targetId) : null,
    decision: null,
  };
  reports(world).push(report);
  return { id: report.id, status: 'open' };
}

const isSame = (report: Report, draft: Draft) =>
  (['subject', 'subjectRef', 'reason', 'message'] as const).every(
    (field) => report[field] === draft[field],
  );

/** What tells a person's photo apart from any other. */
export function photoOf(world: World, personId: string): string | null {
  return avatarField(world, personId)?.sha256 ?? null;
}

/**
 * For the reporter, action_taken is null while the report is open, false after no_action and true
 * after anything else. The kind of measure isn't among the fields.
 */
const ownView = ({ id, subject, reason, createdAt, decision }: Report) => ({
  id,
  subject,
  reason,
  status: decision ? 'decided' : 'open',
  created_at: isoTime(createdAt),
  action_taken: decision && decision.kind !== 'no_action',
  decision_note: decision?.note ?? '',
});
