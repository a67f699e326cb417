import type { LinkTitles } from './reminderLink';

const NONE: LinkTitles = { article: () => null, reading: () => null };

export const useLinkTitles = (): LinkTitles => NONE;
