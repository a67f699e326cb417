/*
 * Holds the feedback categories and length limits, checks a draft, and words a waiting time.
 */
import { pl } from '@/text/pl';
import { codePointLength } from '../encoding/codePoints';

export const FEEDBACK_CATEGORIES = ['bug', 'idea', 'content', 'accessibility', 'other'] as const;

export type FeedbackCategory = (typeof FEEDBACK_CATEGORIES)[number];

export const MESSAGE_MIN = 10;
export const MESSAGE_MAX = 1000;

export function validateFeedback(
  category: FeedbackCategory | null,
  message: string,
): 'category' | 'message' | null {
  // The first problem wins: without a category the message isn't looked at. Spaces around the
  // message don't count towards the minimum of 10.
  if (!category) return 'category';
  return codePointLength(message.trim()) < MESSAGE_MIN ? 'message' : null;
}

/** How long to wait, ready to follow "Spróbuj później"; empty when nobody knows. */
export function feedbackWaitHint(seconds: number | null): string {
  if (seconds === null) return '';
  // Rounds up: 61 seconds give 2 minutes, 3599 give 60 minutes, 3601 give 2 hours, and 0 still
  // gives 1 minute.
  return seconds >= 3600
    ? pl.feedback.waitHours(Math.ceil(seconds / 3600))
    : pl.feedback.waitMinutes(Math.max(1, Math.ceil(seconds / 60)));
}
