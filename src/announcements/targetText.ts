/*
 * Puts an announcement's target into words for readers' and managed records alike. The two
 * exported functions bring their differing fields under the same names, and textOf picks the
 * phrase by scope.
 */
import { pl } from '@/text/pl';
import type { Announcement } from './records/announcement';
import type { ManagedAnnouncement } from './records/managed';
import type { Scope } from './records/vocabulary';

const texts = pl.announcements.target;

/** Whom an announcement is for, in the same words everywhere. */
function textOf(
  scope: Scope,
  { fellowship = '', region = '', group = '' }: Record<string, string | undefined>,
): string {
  switch (scope) {
    case 'global':
      return texts.global;
    case 'fellowship':
      return texts.fellowship(fellowship);
    case 'region':
      // An empty fellowship means the whole region, so the phrase leaves it out.
      return fellowship ? texts.regionFellowship(region, fellowship) : texts.region(region);
    case 'group':
      return texts.group(group);
  }
}

export const targetText = (record: Announcement) =>
  textOf(record.scope, {
    fellowship: record.fellowship_code ?? '',
    region: record.region_name ?? '',
    group: record.group_name ?? '',
  });

/**
 * A null target becomes undefined here, and the defaults in textOf turn that into an empty string.
 */
export const managedTargetText = ({ scope, fellowship, region, group }: ManagedAnnouncement) =>
  textOf(scope, { fellowship: fellowship?.code, region: region?.name, group: group?.name });
