import type { Workshop } from '../../src/workshops/publicSet/workshop';
import { DAY_MS } from '../rateLimits';
import type { World } from '../world';
import { publicView, type WorkshopRecord } from './records';

/** A telephone number, an e-mail address or a link: those belong into the contact. */
const PRIVATE_DATA = /(\d[ -]?){7}|[^\s@]+@[^\s@]+\.[^\s@]+|https?:|www\./i;

const SHOWN_AFTER_END_MS = 365 * DAY_MS;

interface PublicFace {
  /** As everybody sees it once it is published; null for one that is kept back. */
  workshop: Workshop | null;
  /** Why it is kept back, or shown without its description. */
  reasons: string[];
}

export function publicFace(world: World, record: WorkshopRecord): PublicFace {
  const { title, organizer, city, address, description, ends_on } = record;
  const reasons: string[] = [];
  if ([title, organizer, city, address].some((text) => PRIVATE_DATA.test(text))) {
    reasons.push('scrubbed');
  }
  if (Date.parse(ends_on) < world.now() - SHOWN_AFTER_END_MS) reasons.push('out_of_window');
  if (reasons.length > 0) return { workshop: null, reasons };
  const workshop = publicView(record);
  return PRIVATE_DATA.test(description)
    ? { workshop: { ...workshop, description: '' }, reasons: ['description_scrubbed'] }
    : { workshop, reasons };
}
