/*
 * Gathers the choices and limits that the meeting panel offers. The limits are exported one by one
 * and also placed in panelOptions, so that a check on the server, such as the one for MAX_SLOTS,
 * uses the same number that the forms are told.
 */
import { meetings } from '../../../src/text/meetings';
import { countries } from '../../meetings/countries';
import { platforms } from '../../meetings/platforms';
import { CONFIRM_STALE_DAYS } from '../../meetings/publicSet';
import { cities } from '../../worlds/cities';
import { fellowships } from '../../worlds/fellowships';

export const DESCRIPTION_MAX = 2000;
export const MAX_SLOTS = 20;
export const MAX_PENDING_PROPOSALS = 3;
export const MAX_PROPOSAL_SLOTS = 5;
export const DURATION = { min: 15, max: 480 };

/**
 * Turns a map of labels into a list, so { a: 'B' } becomes [{ value: 'a', label: 'B' }].
 */
const valuesOf = (names: Record<string, string>) =>
  Object.entries(names).map(([value, label]) => ({ value, label }));

/**
 * The Set keeps the first mention of each region, in the order of the cities. The name doubles as
 * the code.
 */
export const regions = [...new Set(cities.map(({ region }) => region))].map((name) => ({
  code: name,
  name,
}));

/** The answers that the forms offer, and how much they take. */
export const panelOptions = {
  fellowships,
  regions,
  countries: countries.map(({ code, name, singleZone }) => ({
    code,
    name,
    single_zone: singleZone,
  })),
  languages: Object.entries(meetings.languages).map(([code, name]) => ({ code, name })),
  forms: valuesOf(meetings.forms),
  platforms: valuesOf(platforms),
  meeting_types: valuesOf(meetings.meetingTypes),
  availabilities: valuesOf(meetings.availability),
  limits: {
    max_slots: MAX_SLOTS,
    max_pending_proposals: MAX_PENDING_PROPOSALS,
    max_proposal_slots: MAX_PROPOSAL_SLOTS,
    duration_min: DURATION.min,
    duration_max: DURATION.max,
    note_max: 300,
    description_max: DESCRIPTION_MAX,
    confirm_stale_days: CONFIRM_STALE_DAYS,
  },
};
