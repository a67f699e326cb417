/*
 * Shows a group's reports to its admins and lets them settle new ones. Both endpoints check the
 * right to the group first and then look for reports of that group alone. A report is settled
 * once, by changing the stored record, and the step is logged.
 */
import * as v from 'valibot';
import { isoTime } from '../../account/accounts';
import { Refusal } from '../../http/Answer';
import { endpoints } from '../../http/endpoints';
import { readForm } from '../../http/readForm';
import { directoryOf } from '../../meetings/directory';
import type { Report } from '../../meetings/records';
import { adminOfGroup } from '../groupRights';
import { logChange } from './changeLog';
import { adminOfOpenGroup } from './groups';

const PER_PAGE = 10;

const resolution = v.object({ status: v.picklist(['resolved', 'rejected']), note: v.string() });

export const meetingReportEndpoints = endpoints({
  'GET /api/admin/meetings/groups/{group_id}/reports': (call) => {
    const { group } = adminOfGroup(call, call.path.group_id, 'any');
    const all = directoryOf(call.world)
      .reports.filter(({ group_id }) => group_id === group.id)
      .sort((a, b) => b.createdAt - a.createdAt);
    const before = call.query.get('before');
    // An absent or unknown id gives -1, and adding 1 starts at the newest report. If the id is at
    // index 9, the page starts at 10.
    const start = all.findIndex(({ id }) => id === before) + 1;
    const shown = all.slice(start, start + PER_PAGE);
    // With 25 reports, a page from 10 ends at 19 and returns that report's id; the page from 20
    // returns null.
    return {
      results: shown.map(reportView),
      next_before: start + PER_PAGE < all.length ? shown.at(-1)?.id : null,
    };
  },

  'POST /api/admin/meetings/groups/{group_id}/reports/{report_id}/resolve': (call) => {
    const { world, path } = call;
    const { admin, group } = adminOfOpenGroup(call, path.group_id);
    const { status } = readForm(call, resolution);
    // Both ids must match, because the right was checked for the group in the path.
    const report = directoryOf(world).reports.find(
      ({ id, group_id }) => id === path.report_id && group_id === group.id,
    );
    if (!report) throw new Refusal(404, 'not_found');
    // The first decision stands. This also makes "new" the true earlier value in the log entry
    // below.
    if (report.status !== 'new') {
      throw new Refusal(409, 'already_resolved', { detail: 'Ktoś już rozpatrzył to zgłoszenie.' });
    }
    Object.assign(report, { status, resolvedAt: world.now() });
    logChange(world, admin, {
      groupId: group.id,
      action: 'report_resolve',
      changes: { status: ['new', status] },
    });
    return reportView(report);
  },
});

const reportView = (report: Report) => ({
  id: report.id,
  reason: report.reason,
  message: report.message,
  slot_id: report.slot_id,
  created_at: isoTime(report.createdAt),
  status: report.status,
  resolved_at: report.resolvedAt === null ? null : isoTime(report.resolvedAt),
});
