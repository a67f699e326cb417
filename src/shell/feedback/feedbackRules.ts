/*
 * Holds the categories of a remark, the limits of its text and the check made before it is sent.
 */
import { codePointLength } from '@/frame/encoding/codePoints';

export const FEEDBACK_CATEGORIES = ['bug', 'idea', 'content', 'accessibility', 'other'] as const;

export type FeedbackCategory = (typeof FEEDBACK_CATEGORIES)[number];

const MESSAGE_MIN = 10;
/**
 * Handed to the message field as its max; validateFeedback looks at the lower limit only.
 */
export const MESSAGE_MAX = 1000;

export function validateFeedback(
  category: FeedbackCategory | null,
  message: string,
): 'category' | 'message' | null {
  // Reported first, so with both missing only the category is named.
  if (!category) return 'category';
  return codePointLength(message.trim()) < MESSAGE_MIN ? 'message' : null;
}
