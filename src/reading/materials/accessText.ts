import { pl } from '@/text/pl';
import type { ContentCategory } from './contentSet';

/** For whom the chapters of an account-only category are. */
export const accessText = ({ requires_verification }: ContentCategory) =>
  requires_verification ? pl.content.book.forVerified : pl.content.book.forAccount;
