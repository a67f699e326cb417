/*
 * Turns the reason for a failed contact change into Polish text, with the limits taken from the
 * constants that contactsBook checks against.
 */
import { pl } from '@/text/pl';
import type { ContactFailure } from './ContactsService';
import { MAX_CONTACTS, MAX_LABEL_LENGTH, MAX_NOTE_LENGTH } from './contactsBook';

const { errors } = pl.contacts;

/**
 * Three entries of errors are functions of a limit, so their finished texts must follow the spread
 * to replace them.
 */
const texts: Record<ContactFailure, string> = {
  ...errors,
  'label-too-long': errors['label-too-long'](MAX_LABEL_LENGTH),
  'note-too-long': errors['note-too-long'](MAX_NOTE_LENGTH),
  limit: errors.limit(MAX_CONTACTS),
};

export const contactErrorText = (reason: ContactFailure) => texts[reason];
