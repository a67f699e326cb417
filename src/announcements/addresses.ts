/*
 * Builds the router addresses of the announcement screens; a group's name is percent-encoded
 * because a space or "&" in it would otherwise break the query.
 */
import type { Href } from 'expo-router';

export const MANAGED_HREF = '/account/admin/announcements';
export const MINE_HREF = '/account/admin/announcements/mine';
export const NEW_HREF = `${MANAGED_HREF}/new` as Href;

export const editorHref = (id: string) => `${MANAGED_HREF}/${id}` as Href;

/** For a new announcement of one group. */
export const newForGroupHref = ({ id, name }: { id: number; name: string }) =>
  `${MANAGED_HREF}/new?group=${id}&name=${encodeURIComponent(name)}` as Href;
