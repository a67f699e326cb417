/*
 * Holds the checks that the meeting forms share, several with a Polish message for the person
 * filling them in.
 */
import * as v from 'valibot';
import { parseDay } from '../../../src/frame/time/dayString';
import { DESCRIPTION_MAX } from './options';

export const day = () =>
  v.pipe(
    v.string(),
    v.check((text) => parseDay(text) !== null, 'Nie ma takiego dnia.'),
  );

/**
 * Trimming comes first, so a name made of spaces alone is refused.
 */
export const name = () =>
  v.pipe(v.string(), v.trim(), v.nonEmpty('Wpisz nazwę.'), v.maxLength(200));

export const description = () => v.pipe(v.string(), v.maxLength(DESCRIPTION_MAX));

/**
 * The first alternative accepts an empty field, so an address can be removed.
 */
export const email = () =>
  v.pipe(v.string(), v.regex(/^$|^[^\s@]+@[^\s@]+\.[^\s@]+$/, 'Wpisz poprawny adres e-mail.'));

/** Everybody reads it. */
export const publicNote = () =>
  v.pipe(
    v.string(),
    v.trim(),
    v.maxLength(300),
    v.check((text) => !/https?:|www\.|(\d[ -]?){7}/i.test(text), 'Usuń numery i linki.'),
  );
