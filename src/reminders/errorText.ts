/*
 * Turns the engine's reason for refusing a reminder into the sentence the member reads.
 */
import { pl } from '@/text/pl';
import type { DefRefusal } from './engine/results';
import { MAX_REMINDERS, MAX_TEXT_LENGTH } from './records/reminderDef';

const { errors } = pl.reminders;

/** Why a reminder was not saved. */
export function errorText(reason: DefRefusal): string {
  // This text and the next are functions that take the limit; the others are plain strings.
  if (reason === 'text-too-long') return errors[reason](MAX_TEXT_LENGTH);
  if (reason === 'limit') return errors[reason](MAX_REMINDERS);
  return errors[reason];
}
