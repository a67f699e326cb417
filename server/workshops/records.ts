import { createHash } from 'node:crypto';
import type { Workshop } from '../../src/workshops/publicSet/workshop';
import type { World } from '../world';

/** All that the server knows of a workshop. */
export interface WorkshopRecord
  extends Omit<Workshop, 'poster' | 'updated_at' | 'address' | 'starts_on' | 'ends_on'> {
  starts_on: string;
  ends_on: string;
  address: string;
  /** Where to sign up; never shown to anybody by the app. */
  contact: string;
  published: boolean;
  /** Kept for the record; only the administration panel changes it. */
  historical: boolean;
  /** Given by the phone, so that a creation that is sent again stays one. */
  client_ref: string | null;
  poster: PosterFile | null;
  version: number;
  createdAt: number;
  updatedAt: number;
}

export interface PosterFile {
  /** Null when the file was lost. */
  bytes: Buffer | null;
  sha256: string;
  type: 'image/png' | 'image/jpeg';
  width: number;
  height: number;
  size: number;
}

export function posterFile(
  bytes: Buffer,
  { type, width, height }: Pick<PosterFile, 'type' | 'width' | 'height'>,
): PosterFile {
  const sha256 = createHash('sha256').update(bytes).digest('hex');
  return { bytes, sha256, type, width, height, size: bytes.length };
}

/** As it is sent, to everybody and to administrators. */
const posterView = ({ id, poster }: Pick<WorkshopRecord, 'id' | 'poster'>) =>
  poster && {
    url: `/api/workshops/${id}/poster/${poster.sha256}`,
    sha256: poster.sha256,
    width: poster.width,
    height: poster.height,
    bytes: poster.size,
  };

export const publicView = (record: WorkshopRecord): Workshop => ({
  id: record.id,
  title: record.title,
  community: record.community,
  starts_on: record.starts_on,
  ends_on: record.ends_on,
  start_time: record.start_time,
  end_time: record.end_time,
  timezone: record.timezone,
  city: record.city,
  address: record.address || null,
  online: record.online,
  organizer: record.organizer,
  description: record.description,
  poster: posterView(record),
  cancelled: record.cancelled,
  updated_at: new Date(record.updatedAt).toISOString(),
});

/** As administrators see it: everything but the contact itself. */
export const adminView = (record: WorkshopRecord) => ({
  ...publicView(record),
  address: record.address,
  contact_set: record.contact !== '',
  published: record.published,
  historical: record.historical,
  status: null,
  version: String(record.version),
  created_at: new Date(record.createdAt).toISOString(),
});

export const managedView = (record: WorkshopRecord) => ({
  id: record.id,
  title: record.title,
  community: record.community,
  starts_on: record.starts_on,
  ends_on: record.ends_on,
  city: record.city,
  online: record.online,
  published: record.published,
  cancelled: record.cancelled,
  historical: record.historical,
  has_poster: record.poster !== null,
  updated_at: new Date(record.updatedAt).toISOString(),
});

/** Every change gives the record a version of its own. */
export function changed(world: World, record: WorkshopRecord, changes: Partial<WorkshopRecord>) {
  Object.assign(record, changes, { version: record.version + 1, updatedAt: world.now() });
  return adminView(record);
}
