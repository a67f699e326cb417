/*
 * Joins a read that is already under way with a fetch of the admin's options, and succeeds only
 * when both do.
 */
import type { ReadResult } from '@/account/session/callResults';
import { getWorkshopsAdminService } from '@/services';
import type { WorkshopAdminOptions } from './records/adminWorkshop';

/** Reads records together with what this admin may do with them. */
export async function readWithOptions<Data>(
  reading: Promise<ReadResult<Data>>,
): Promise<ReadResult<{ options: WorkshopAdminOptions; data: Data }>> {
  const [options, result] = await Promise.all([getWorkshopsAdminService().options(), reading]);
  // When both fail, the failure of the options is the one returned.
  if (options.kind === 'failed') return options;
  if (result.kind === 'failed') return result;
  return { kind: 'ok', data: { options: options.data, data: result.data } };
}
