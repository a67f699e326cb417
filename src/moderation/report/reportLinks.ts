/*
 * Writes and reads the links to the report screen, so both directions have to agree on the
 * parameter names. reportHref and contentReportHref encode a target through queryOf; parseTarget
 * checks each value again, as a link can be typed by hand.
 */
import { isUuid } from '@/api/uuid';
import { CONTENT_KINDS, type ContentKind, SUBJECTS, type Subject } from '../vocabulary';

const SUBJECT_REF = /^[A-Za-z0-9:_-]{0,80}$/;

export type ReportTarget =
  | { kind: 'content'; content: ContentKind; ref: string }
  | { kind: 'person'; personId: string; subject: Subject; subjectRef: string };

export function reportHref(personId: string, subject: Subject = 'user', ref = '') {
  // An empty ref adds no parameter: person `a` alone gives `person=a&subject=user`.
  const query = { person: personId, subject, ...(ref && { ref }) };
  return `/moderation/report?${queryOf(query)}` as const;
}

export function contentReportHref(kind: ContentKind, ref: string) {
  return `/moderation/report?${queryOf({ content: kind, ref })}` as const;
}

const queryOf = (values: Record<string, string>) =>
  Object.entries(values)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');

/** What a link to the report screen is about; null when it makes no sense. */
export function parseTarget(query: Partial<Record<string, string>>): ReportTarget | null {
  const one = (name: string) => query[name] ?? '';
  const ref = one('ref');
  // A non-empty `content` decides the kind, and any `person` beside it is ignored.
  if (one('content') !== '') {
    const content = CONTENT_KINDS.find((kind) => kind === one('content'));
    return content && isUuid(ref) ? { kind: 'content', content, ref: ref.toLowerCase() } : null;
  }
  const subject = SUBJECTS.find((known) => known === (one('subject') || 'user'));
  // A malformed ref spoils the link even for the subject 'user', where a valid one is dropped
  // below.
  if (!subject || !isUuid(one('person')) || !SUBJECT_REF.test(ref)) return null;
  return {
    kind: 'person',
    personId: one('person').toLowerCase(),
    subject,
    subjectRef: subject === 'user' ? '' : ref,
  };
}
