import type { Reason, Subject } from '../../src/moderation/vocabulary';

export interface Report {
  id: number;
  reporterId: string;
  targetId: string;
  subject: Subject;
  subjectRef: string;
  reason: Reason;
  message: string;
  createdAt: number;
  /** The photo that was reported; the person may have changed it since. */
  photoSha256: string | null;
  decision: { kind: 'no_action' | 'warning' | 'freeze' | 'ban'; note: string; at: number } | null;
}
