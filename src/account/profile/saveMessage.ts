/*
 * Picks the text to show when saving a profile has failed.
 */
import { pl } from '@/text/pl';
import type { ProfileFailure } from './ProfileService';

const { errors } = pl.account.profile;

const FIELD_MESSAGES = {
  first_name: errors.firstName,
  city: errors.city,
  fellowships: errors.fellowships,
  other: errors.generic,
} as const;

/**
 * There is no default case, so under strict type checking a new kind of failure doesn't compile
 * until it has a text here.
 */
export function saveMessage(failure: ProfileFailure): string {
  switch (failure.kind) {
    case 'invalid':
      return FIELD_MESSAGES[failure.field];
    case 'rate-limited':
      return errors.rateLimited;
    case 'tag-exhausted':
      return errors.tagExhausted;
    case 'consents-required':
    case 'consents-outdated':
      return pl.account.errors.consentsRequired;
    case 'network':
      return errors.network;
    case 'signed-out':
    case 'error':
      return errors.generic;
  }
}
