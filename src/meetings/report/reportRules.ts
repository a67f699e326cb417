/*
 * Holds the reasons for a report and the check made before sending.
 */
import { codePointLength } from '@/frame/encoding/codePoints';

export const REPORT_REASONS = [
  'moved',
  'closed',
  'time_changed',
  'address_wrong',
  'online_link',
  'other',
] as const;

export type ReportReason = (typeof REPORT_REASONS)[number];

export const MESSAGE_MAX = 500;
const OTHER_MIN = 5;

/** What is missing before the report can be sent. */
export function validateReport(
  reason: ReportReason | null,
  message: string,
): 'reason' | 'message' | null {
  if (!reason) return 'reason';
  // Only `other` needs a message, and spaces around it don't count: " abcd " has four characters
  // and is refused.
  const saysEnough = reason !== 'other' || codePointLength(message.trim()) >= OTHER_MIN;
  return saysEnough ? null : 'message';
}
