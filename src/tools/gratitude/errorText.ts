/*
 * Turns a gratitude failure into its text; the two entries after the spread replace message
 * functions with finished strings.
 */
import { pl } from '@/text/pl';
import type { GratitudeFailure } from './GratitudeService';
import { MAX_ENTRIES, MAX_POINT_LENGTH } from './journal';

const { errors } = pl.gratitude;

const texts: Record<GratitudeFailure, string> = {
  ...errors,
  'too-long': errors['too-long'](MAX_POINT_LENGTH),
  limit: errors.limit(MAX_ENTRIES),
};

export const errorText = (reason: GratitudeFailure) => texts[reason];
