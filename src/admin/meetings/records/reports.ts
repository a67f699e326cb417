/*
 * Checks reports about published meetings, alone or in pages. A reason or status outside its list
 * fails the report, and with it the page it came in.
 */
import * as v from 'valibot';
import { parserOf } from '@/api/parser';
import { REPORT_REASONS } from '@/meetings/report/reportRules';
import { integer, timestamp } from './values';

const report = () =>
  v.object({
    id: v.string(),
    reason: v.picklist(REPORT_REASONS),
    message: v.string(),
    slot_id: v.nullable(integer()),
    created_at: timestamp(),
    status: v.picklist(['new', 'resolved', 'rejected']),
    resolved_at: v.nullable(timestamp()),
  });
/** Somebody says that the published data is out of date. */
export type MeetingReport = v.InferOutput<ReturnType<typeof report>>;
export const parseReport = parserOf<MeetingReport>(report);

/**
 * Here next_before may be any string or null, without the check for a time that created_at gets.
 */
const reportsPage = () =>
  v.object({ results: v.array(report()), next_before: v.nullable(v.string()) });
export type MeetingReportsPage = v.InferOutput<ReturnType<typeof reportsPage>>;
export const parseReportPage = parserOf<MeetingReportsPage>(reportsPage);
