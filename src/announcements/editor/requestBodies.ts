import type { Category, Scope, Visibility } from '../records/vocabulary';

/** What a form sends, under the server's field names. */

interface Content {
  category: Category;
  title: string;
  body: string;
  visibility: Visibility;
  pinned: boolean;
  expires_at: string;
  /** Left out, it starts at once. */
  starts_at?: string;
}

export interface CreateBody extends Content {
  scope: Scope;
  fellowship?: string;
  region?: string;
  group_id?: number;
}

/** Only what has changed; the target never does. */
export interface PatchBody extends Partial<Content> {
  version: string;
}
