import * as v from 'valibot';
import { createApi, noContent } from '@/api/api';
import type { ApiResult } from '@/api/call';
import type { Transport } from '@/api/client';
import { dateTime, finiteNumber, parserOf } from '@/api/parser';
import { clampCodePoints, codePointLength } from '@/frame/encoding/codePoints';
import { REASONS, type Reason, SUBJECTS, type Subject } from '@/moderation/vocabulary';

const NOTICE_KINDS = ['warning', 'freeze', 'ban', 'photo', 'offer', 'sponsor'] as const;
const NOTICE_SOURCES = ['moderation', 'panel', 'automatic'] as const;
const APPEAL_STATES = ['available', 'closed', 'pending', 'decided'] as const;
const APPEAL_OUTCOMES = ['upheld', 'reversed'] as const;

/** Lengths of an appeal, in code points. */
export const APPEAL_MIN = 10;
export const APPEAL_MAX = 2000;

interface NoticeAppeal {
  state: (typeof APPEAL_STATES)[number];
  /** The last moment for an appeal. */
  deadline: number;
  message: string | null;
  submittedAt: number | null;
  outcome: (typeof APPEAL_OUTCOMES)[number] | null;
  response: string | null;
  decidedAt: number | null;
}

/** A decision about the member's own account, with its reasoning and the right to appeal. */
export interface AccountNotice {
  id: number;
  kind: (typeof NOTICE_KINDS)[number] | 'other';
  source: (typeof NOTICE_SOURCES)[number] | 'other';
  createdAt: number;
  text: string;
  subject: Subject | null;
  reason: Reason | null;
  seen: boolean;
  appeal: NoticeAppeal;
}

export interface NoticeCounts {
  total: number;
  unseen: number;
}

export const NO_NOTICES: NoticeCounts = { total: 0, unseen: 0 };

interface NoticeList {
  notices: AccountNotice[];
  /** The largest id received, also of notices that this version can't read. */
  maxId: number | null;
}

export interface BlockedNotices {
  notices: AccountNotice[];
  frozen: boolean;
  /** The phone number is barred from new accounts. */
  banned: boolean;
}

export type AppealRefusal = 'too-short' | 'exists' | 'closed' | 'not-found';

/** Newer servers may know more words than this version. */
const knownOrOther = <const Words extends readonly string[]>(words: Words) =>
  v.pipe(
    v.string(),
    v.transform((word: string): Words[number] | 'other' => (words.includes(word) ? word : 'other')),
  );

const appealSchema = () =>
  v.pipe(
    v.object({
      state: v.picklist(APPEAL_STATES),
      deadline: dateTime(),
      message: v.nullable(v.string()),
      submitted_at: v.nullable(dateTime()),
      outcome: v.nullable(v.picklist(APPEAL_OUTCOMES)),
      response: v.nullable(v.string()),
      decided_at: v.nullable(dateTime()),
    }),
    v.check(
      ({ state, outcome, decided_at }) =>
        state !== 'decided' || (outcome !== null && decided_at !== null),
    ),
    v.transform(
      ({ submitted_at, decided_at, ...appeal }): NoticeAppeal => ({
        ...appeal,
        submittedAt: submitted_at,
        decidedAt: decided_at,
      }),
    ),
  );

export const parseNotice = parserOf<AccountNotice>(() =>
  v.pipe(
    v.object({
      id: finiteNumber(),
      kind: knownOrOther(NOTICE_KINDS),
      source: knownOrOther(NOTICE_SOURCES),
      created_at: dateTime(),
      text: v.string(),
      subject: v.fallback(v.nullable(v.picklist(SUBJECTS)), null),
      reason: v.fallback(v.nullable(v.picklist(REASONS)), null),
      seen: v.boolean(),
      appeal: appealSchema(),
    }),
    v.transform(({ created_at, ...notice }) => ({ ...notice, createdAt: created_at })),
  ),
);

/** One unreadable notice must not hide the others. */
function parseNoticeList(items: unknown): NoticeList | null {
  if (!Array.isArray(items)) return null;
  const ids = items.map((item) => item?.id).filter(Number.isFinite);
  return {
    notices: items.map(parseNotice).filter((notice) => notice !== null),
    maxId: ids.length > 0 ? Math.max(...ids) : null,
  };
}

const parseListReply = (reply: unknown) =>
  parseNoticeList((reply as { notices?: unknown } | null | undefined)?.notices);

const parseBlockState = parserOf(() => v.object({ frozen: v.boolean(), banned: v.boolean() }));

function parseBlockedNotices(reply: unknown): BlockedNotices | null {
  const blockState = parseBlockState(reply);
  const list = parseListReply(reply);
  return blockState && list && { ...blockState, notices: list.notices };
}

const parseSentCounts = parserOf<NoticeCounts>(() =>
  v.object({ total: finiteNumber(), unseen: finiteNumber() }),
);

/** Older servers send no counts. */
export const parseNoticeCounts = (value: unknown): NoticeCounts | null =>
  value === undefined ? NO_NOTICES : parseSentCounts(value);

export const appealLength = (text: string) => codePointLength(text);
export const clipAppeal = (text: string) => clampCodePoints(text, APPEAL_MAX);

/** Why the server refused an appeal; null for every failure that is not about the appeal. */
export function appealRefusal(result: ApiResult<unknown>): AppealRefusal | null {
  if (result.kind !== 'error') return null;
  switch (`${result.status} ${result.code}`) {
    case '400 appeal_message_required':
      return 'too-short';
    case '409 appeal_exists':
      return 'exists';
    case '409 appeal_closed':
      return 'closed';
    case '404 not_found':
      return 'not-found';
    default:
      return null;
  }
}

export type NoticesApi = ReturnType<typeof createNoticesApi>;

export function createNoticesApi(baseAddress: string, transport?: Transport) {
  const api = createApi(baseAddress, transport);
  return {
    list: (access: string) => api.get('/api/account/notices', parseListReply, { access }),

    markSeen: (access: string, upTo: number) =>
      api.post('/api/account/notices/seen', noContent, { access, body: { up_to: upTo } }),

    appeal: (access: string, noticeId: number, message: string) =>
      api.post('/api/account/notices/{notice_id}/appeal', parseNotice, {
        access,
        path: { notice_id: noticeId },
        body: { message },
      }),

    /** The ticket of a blocked number opens the decisions behind the block. */
    blockedList: (ticketSecret: string, pin: string) =>
      api.post('/api/auth/blocked-notices', parseBlockedNotices, {
        body: { ticket_secret: ticketSecret, pin },
      }),

    blockedAppeal: (ticketSecret: string, pin: string, noticeId: number, message: string) =>
      api.post('/api/auth/blocked-notices/{notice_id}/appeal', parseNotice, {
        path: { notice_id: noticeId },
        body: { ticket_secret: ticketSecret, pin, message },
      }),
  };
}
