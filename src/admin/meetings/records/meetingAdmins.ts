/*
 * Checks the list of a meeting's administrators and renames its fields from the server's style to
 * the app's. The resulting type isn't inferred from the schema, so a new field has to be added to
 * the interface, the schema and the mapping.
 */
import * as v from 'valibot';
import { parserOf } from '@/api/parser';
import { type AvatarValue, parseAvatarField } from '@/people/avatars/avatarValue';
import { integer } from './values';

/** One who runs a meeting, as the meeting's card names them. */
export interface MeetingAdmin {
  grantId: number;
  personId: string;
  displayName: string;
  tag: string;
  isMe: boolean;
  avatar?: AvatarValue;
}

/**
 * The schema takes any avatar, so an odd one doesn't fail this check; parseAvatarField then makes
 * the value, given the person's id.
 */
export const parseMeetingAdmins = parserOf<MeetingAdmin[]>(() =>
  v.pipe(
    v.object({
      results: v.array(
        v.object({
          grant_id: integer(),
          person_id: v.string(),
          display_name: v.string(),
          tag: v.string(),
          is_me: v.boolean(),
          avatar: v.optional(v.unknown()),
        }),
      ),
    }),
    v.transform(({ results }) =>
      results.map((admin) => ({
        grantId: admin.grant_id,
        personId: admin.person_id,
        displayName: admin.display_name,
        tag: admin.tag,
        isMe: admin.is_me,
        avatar: parseAvatarField(admin.avatar, admin.person_id),
      })),
    ),
  ),
);
