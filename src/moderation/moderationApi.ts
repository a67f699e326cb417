/*
 * Describes the moderation endpoints: blocks, reports by members, and the admin queue with its
 * decisions. Each method sends a request with the access token and names the parser for its
 * answer, or noContent where no data is expected. The parsers check the server's snake_case data
 * and turn it into the camelCase types declared here, so the rest of the app doesn't meet the raw
 * shape. Values outside the shared vocabulary are refused.
 */
import * as v from 'valibot';
import { createApi, noContent } from '@/api/api';
import type { Transport } from '@/api/client';
import { dateTime, parserOf } from '@/api/parser';
import {
  type ContentKind,
  DECISIONS,
  type Decision,
  REASONS,
  type Reason,
  SUBJECTS,
  type Subject,
} from './vocabulary';

interface BlockItem {
  personId: string;
  /** The name that others see; empty when there is none. */
  display: string;
  /**
   * The number that dateTime() makes of the server's text, as for the other times in these types.
   */
  createdAt: number;
}

export interface MyReport {
  id: number;
  subject: Subject;
  reason: Reason;
  createdAt: number;
  status: 'open' | 'decided';
  actionTaken: boolean | null;
  decisionNote: string;
}

interface PersonReference {
  personId: string;
  display: string;
}

/** A report with what the server tells moderators about the people in it. */
export interface QueueItem {
  id: number;
  createdAt: number;
  subject: Subject;
  subjectRef: string;
  reason: Reason;
  message: string;
  /** Null when the account is gone. */
  reporter: PersonReference | null;
  /**
   * Nullable on its own: the parser doesn't tie it to the reporter, so check each of the two
   * before use.
   */
  reporterStats: { total: number; noAction: number } | null;
  target: PersonReference;
  /** Earlier reports on the target, by what was decided. */
  history: Record<Decision, number>;
  openReports: { total: number; reporters: number };
  targetFrozen: boolean;
  /** Null when the server says nothing about a photo. */
  avatarAvailable: boolean | null;
  /** The account has no phone number any more. */
  targetUnbound: boolean;
  status: 'open' | 'decided';
  /**
   * Not null when the status is 'decided', which the parser makes sure of. The type doesn't say
   * so, and code that builds an item by hand must keep to it.
   */
  decision: Decision | null;
  decisionNote: string;
  decidedAt: number | null;
}

interface QueuePage {
  results: QueueItem[];
  /**
   * Meant for the `before` of adminReports. Null must not be passed on as if it were a further
   * page, since adminReports then leaves the parameter out and asks for the newest reports again.
   */
  nextBefore: number | null;
}

export interface PersonReport {
  personId: string;
  subject: Subject;
  subjectRef: string;
  reason: Reason;
  message: string;
}

export interface ContentReport {
  kind: ContentKind;
  ref: string;
  reason: Reason;
  message: string;
}

/**
 * The shared pieces are functions, so no schema is built until one of them is called.
 */
const status = () => v.picklist(['open', 'decided']);

/**
 * Used for the single block that a POST returns and for the items of the list, so both give the
 * same shape.
 */
const blockItem = () =>
  v.pipe(
    v.object({ person_id: v.string(), display: v.string(), created_at: dateTime() }),
    v.transform(({ person_id, display, created_at }) => ({
      personId: person_id,
      display,
      createdAt: created_at,
    })),
  );

const parseBlock = parserOf<BlockItem>(blockItem);
const parseBlocks = parserOf<BlockItem[]>(() => v.array(blockItem()));

/**
 * The three snake_case fields are taken out before the rest is spread, so they don't linger beside
 * their new names. A single report with an unknown subject or reason fails the whole list.
 */
const parseMyReports = parserOf<MyReport[]>(() =>
  v.array(
    v.pipe(
      v.object({
        id: v.number(),
        subject: v.picklist(SUBJECTS),
        reason: v.picklist(REASONS),
        status: status(),
        created_at: dateTime(),
        action_taken: v.nullable(v.boolean()),
        decision_note: v.string(),
      }),
      v.transform(({ created_at, action_taken, decision_note, ...report }) => ({
        ...report,
        createdAt: created_at,
        actionTaken: action_taken,
        decisionNote: decision_note,
      })),
    ),
  ),
);

const parseReportCreated = parserOf<{ id: number; status: 'open' | 'decided' }>(() =>
  v.object({ id: v.number(), status: status() }),
);

/**
 * An answer whose status is still 'open' doesn't count as a decision made. The status is checked
 * here but left out of the declared result.
 */
const parseDecided = parserOf<{ id: number; decision: Decision }>(() =>
  v.object({ id: v.number(), status: v.literal('decided'), decision: v.picklist(DECISIONS) }),
);

const person = () =>
  v.pipe(
    v.object({ person_id: v.string(), display: v.string() }),
    v.transform(({ person_id, display }): PersonReference => ({ personId: person_id, display })),
  );

/**
 * The pipe runs in order: field types, then the check that a decided report has a decision, then
 * the renaming, so the check sees the server's names. An empty decision becomes null by `||`, and
 * a missing avatar_available becomes null by `??`, which keeps false as false. For example, status
 * 'open' with decision '' passes and gives null, while 'decided' with '' is refused.
 */
const queueItem = () =>
  v.pipe(
    v.object({
      id: v.number(),
      created_at: dateTime(),
      subject: v.picklist(SUBJECTS),
      subject_ref: v.string(),
      reason: v.picklist(REASONS),
      message: v.string(),
      reporter: v.nullable(person()),
      reporter_stats: v.nullable(v.object({ total: v.number(), no_action: v.number() })),
      target: person(),
      target_history: v.object({
        no_action: v.number(),
        warning: v.number(),
        freeze: v.number(),
        ban: v.number(),
      }),
      target_open_reports: v.object({ total: v.number(), reporters: v.number() }),
      target_frozen: v.boolean(),
      avatar_available: v.optional(v.boolean()),
      target_unbound: v.boolean(),
      status: status(),
      decision: v.nullable(v.picklist(['', ...DECISIONS])),
      decision_note: v.string(),
      decided_at: v.nullable(dateTime()),
    }),
    v.check((report) => report.status === 'open' || Boolean(report.decision)),
    v.transform(
      (report): QueueItem => ({
        id: report.id,
        createdAt: report.created_at,
        subject: report.subject,
        subjectRef: report.subject_ref,
        reason: report.reason,
        message: report.message,
        reporter: report.reporter,
        reporterStats: report.reporter_stats && {
          total: report.reporter_stats.total,
          noAction: report.reporter_stats.no_action,
        },
        target: report.target,
        history: report.target_history,
        openReports: report.target_open_reports,
        targetFrozen: report.target_frozen,
        avatarAvailable: report.avatar_available ?? null,
        targetUnbound: report.target_unbound,
        status: report.status,
        decision: report.decision || null,
        decisionNote: report.decision_note,
        decidedAt: report.decided_at,
      }),
    ),
  );

/**
 * Since the results are one array schema, one bad report refuses the page instead of being left
 * out. An answer of { results: [], next_before: 7 } gives { results: [], nextBefore: 7 }.
 */
export const parseQueuePage = parserOf<QueuePage>(() =>
  v.pipe(
    v.object({ results: v.array(queueItem()), next_before: v.nullable(v.number()) }),
    v.transform(({ results, next_before }) => ({ results, nextBefore: next_before })),
  ),
);

/**
 * Derived from the factory, so a method added or changed below changes this type without a second
 * declaration.
 */
export type ModerationApi = ReturnType<typeof createModerationApi>;

/**
 * Each method takes the access token first, so a session can supply it and the caller adds the
 * rest. The transport can be replaced, as the tests do to script the server's replies.
 */
export function createModerationApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  return {
    listBlocks: (access: string) => api.get('/api/account/blocks', parseBlocks, { access }),

    block: (access: string, personId: string) =>
      api.post('/api/account/blocks', parseBlock, { access, body: { person_id: personId } }),

    // The name in braces must match the key in `path`, here as in the other addresses with a
    // placeholder.
    unblock: (access: string, personId: string) =>
      api.delete('/api/account/blocks/{person_id}', noContent, {
        access,
        path: { person_id: personId },
      }),

    myReports: (access: string) => api.get('/api/account/reports', parseMyReports, { access }),

    // Only subjectRef and personId change their names on the way out. The other fields are sent as
    // they are.
    report: (access: string, { personId, subject, subjectRef, reason, message }: PersonReport) =>
      api.post('/api/account/reports', parseReportCreated, {
        access,
        body: { person_id: personId, subject, subject_ref: subjectRef, reason, message },
      }),

    // The kind picks the address and isn't sent in the body. Whatever isn't 'announcement' goes to
    // the meeting events, so a further ContentKind needs a branch of its own here.
    reportContent: (access: string, { kind, ref, reason, message }: ContentReport) =>
      api.post(
        kind === 'announcement'
          ? '/api/announcements/{ref}/report'
          : '/api/meeting-events/{ref}/report',
        parseReportCreated,
        { access, path: { ref }, body: { reason, message } },
      ),

    // The person in the path says whose photo it is, so there is no subject or reference to send.
    reportAvatar: (access: string, personId: string, reason: Reason, message: string) =>
      api.post('/api/avatars/{person_id}/report', parseReportCreated, {
        access,
        path: { person_id: personId },
        body: { reason, message },
      }),

    /** A page of the newest reports, or of those before the given one. */
    adminReports: (access: string, wanted: QueueItem['status'], before: number | null) =>
      api.get('/api/admin/reports', parseQueuePage, {
        access,
        query: { status: wanted, before: before ?? undefined },
      }),

    // The note is sent as given. DecisionForm has trimmed it and checked its length by then.
    decide: (access: string, reportId: number, decision: Decision, note: string) =>
      api.post('/api/admin/reports/{report_id}/decide', parseDecided, {
        access,
        path: { report_id: reportId },
        body: { decision, note },
      }),
  };
}
