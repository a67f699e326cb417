import { pl } from '@/text/pl';

export const SAFETY_HREF = '/safety';

export const SAFETY_MARKDOWN = pl.safety.body;

export const SAFETY_SOURCE = {
  name: pl.safety.sourceName,
  note: pl.safety.sourceNote,
  version: '21.11.2026',
  /** Until members of the fellowship have reviewed the guide. */
  draft: true,
};
