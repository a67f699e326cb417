/*
 * Builds meeting data for tests in the raw form that the parser takes, with defaults that fit
 * together: the slot and any date refer to group, slot and place 1. Each helper lets the given
 * fields override its own. `sampleIndex` sends the result through the real parser and index
 * builder, so tests work on what those two make of it.
 */
import { buildIndex } from '../publicSet/buildIndex';
import { parsePublicSet } from '../publicSet/parsePublicSet';
import type {
  MeetingGroup,
  MeetingLocation,
  MeetingNotice,
  MeetingOccurrence,
  MeetingSlot,
  MeetingsIndex,
} from '../records';

/**
 * `confirmed_on` is left out on purpose of the defaults, so the parser has to fill it in.
 */
export const sampleGroup = (given: Partial<MeetingGroup> = {}) => ({
  id: 1,
  name: 'Nadzieja',
  email: '',
  description: '',
  fellowship: 'AH',
  ...given,
});

/**
 * `district` is missing here in the same way, and comes back from the parser as an empty string.
 */
export const samplePlace = (given: Partial<MeetingLocation> = {}) => ({
  id: 1,
  city: 'Łódź',
  address: 'Parafia św. Anny, ul. Długa 5 (salka)',
  directions: '',
  map_url: '',
  latitude: 51.7592,
  longitude: 19.456,
  accessible: 'unknown',
  parking: '',
  ...given,
});

export const sampleSlot = (given: Partial<MeetingSlot> = {}) => ({
  id: 1,
  form: 'in_person',
  start_time: '18:00',
  timezone: 'Europe/Warsaw',
  availability: 'closed',
  meeting_type: 'discussion',
  language: 'pl',
  platform: '',
  description: '',
  duration_minutes: 90,
  online_access_available: false,
  group_id: 1,
  location_id: 1,
  ...given,
});

/** Lasts 90 minutes from the given instant. */
export const sampleDate = (
  id: number,
  startsAt: string,
  given: Partial<MeetingOccurrence> = {},
) => ({
  id,
  starts_at: startsAt,
  ends_at: new Date(Date.parse(startsAt) + 90 * 60_000).toISOString(),
  status: 'scheduled',
  moved: false,
  note: '',
  meeting_type: 'discussion',
  availability: 'closed',
  slot_id: 1,
  location_id: null,
  ...given,
});

/**
 * A given list replaces the default one and is not added to it: a test that passes one group with
 * id 2 has no group 1, though the default slot still refers to it.
 */
interface SampleSet {
  groups?: ReturnType<typeof sampleGroup>[];
  locations?: ReturnType<typeof samplePlace>[];
  slots?: ReturnType<typeof sampleSlot>[];
  occurrences?: ReturnType<typeof sampleDate>[];
  notices?: MeetingNotice[];
}

/** As the server sends it: one group with one slot at one place, unless the test says more. */
export const sampleSet = (given: SampleSet = {}) => ({
  window_from: '2026-01-01T00:00:00Z',
  window_to: '2026-12-31T00:00:00Z',
  generated_at: null,
  groups: [sampleGroup()],
  locations: [samplePlace()],
  slots: [sampleSlot()],
  occurrences: [],
  ...given,
});

export function sampleIndex(given: SampleSet = {}): MeetingsIndex {
  const set = parsePublicSet(sampleSet(given));
  // Stops at once with a clear reason, as a refused set would otherwise reach the index as null.
  if (!set) throw new Error('The sample set breaks the rules');
  return buildIndex(set);
}
