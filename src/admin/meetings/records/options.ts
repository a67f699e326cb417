/*
 * Checks the single answer that holds the choices and limits for the panel's forms. The proposal
 * wizard, for one, takes its fellowships, regions and number of slots from it. Each key is
 * required, so one missing list fails the whole answer.
 */
import * as v from 'valibot';
import { parserOf } from '@/api/parser';
import { codeName, integer } from './values';

/**
 * The value may be any string, so one that the app doesn't know passes too.
 */
const valueLabel = () => v.object({ value: v.string(), label: v.string() });

/**
 * Spreading the entries of codeName gives each country one flat object with code, name and
 * single_zone.
 */
const optionsSchema = () =>
  v.object({
    fellowships: v.array(codeName()),
    regions: v.array(codeName()),
    countries: v.array(v.object({ ...codeName().entries, single_zone: v.boolean() })),
    languages: v.array(codeName()),
    forms: v.array(valueLabel()),
    platforms: v.array(valueLabel()),
    meeting_types: v.array(valueLabel()),
    availabilities: v.array(valueLabel()),
    limits: v.object({
      max_slots: integer(),
      max_pending_proposals: integer(),
      max_proposal_slots: integer(),
      duration_min: integer(),
      duration_max: integer(),
      note_max: integer(),
      description_max: integer(),
      confirm_stale_days: integer(),
    }),
  });

/** The answers that the forms offer, and how much they take. */
export type PanelOptions = v.InferOutput<ReturnType<typeof optionsSchema>>;
export const parseOptions = parserOf<PanelOptions>(optionsSchema);
