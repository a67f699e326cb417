/*
 * Describes where an announcement is meant to be seen and what is stored about it; a record is
 * itself a target, so rights can be checked on it directly.
 */
import type { Category, Scope, Visibility } from '../../src/announcements/records/vocabulary';

export interface Target {
  scope: Scope;
  fellowship: string | null;
  region: string | null;
  groupId: number | null;
}

export interface AnnouncementRecord extends Target {
  id: string;
  version: number;
  authorId: string;
  category: Category;
  visibility: Visibility;
  title: string;
  body: string;
  pinned: boolean;
  startsAt: number;
  expiresAt: number;
  /**
   * Null unless it is withdrawn.
   */
  withdrawn: { reason: string; at: number } | null;
  createdAt: number;
  updatedAt: number;
}
