/*
 * Turns a slot's language into a trimmed lower-case code and looks up its Polish wording; a code
 * without wording is shown as it is.
 */
import { pl } from '@/text/pl';
import type { MeetingSlot } from '../records';
import { nameIn } from './names';

export const HOME_LANGUAGE = 'pl';

export const languageCodeOf = ({ language }: MeetingSlot) => language.trim().toLowerCase();

export const languageName = (code: string) => nameIn(pl.meetings.languages, code);

/** Such as "po angielsku"; "" for a meeting in Polish. */
export function languageMark(slot: MeetingSlot): string {
  const code = languageCodeOf(slot);
  return code === HOME_LANGUAGE ? '' : nameIn(pl.meetings.languagesBy, code);
}
