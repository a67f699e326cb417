/*
 * Serves current announcements in two ways: a public set for anyone, and a feed for a signed-in
 * account. Both choose by state first and by visibility second, then use the same reader view.
 * Loading this module also tells the reports feature how to find an announcement's author.
 */
import { accountById, isoTime } from '../account/accounts';
import { signedIn } from '../account/sessions';
import { endpoints } from '../http/endpoints';
import { readAuthorsFrom } from '../moderation/reports';
import type { World } from '../world';
import { announcements, readerView, stateOf } from './announcements';

readAuthorsFrom(
  'announcement',
  (world, id) => announcements(world).find((record) => record.id === id)?.authorId ?? null,
);

const current = (world: World) =>
  announcements(world).filter((record) => stateOf(record, world.now()) === 'current');

export const announcementEndpoints = endpoints({
  'GET /api/announcements/public-set': ({ world }) => ({
    // Not the time of this call: phones would take every answer for news.
    generated_at: isoTime(
      Math.max(world.startedAt, ...announcements(world).map(({ updatedAt }) => updatedAt)),
    ),
    announcements: current(world)
      .filter(({ visibility }) => visibility === 'all')
      .map((record) => readerView(world, record)),
  }),

  'GET /api/announcements/feed': (call) => {
    const { world } = call;
    const { account } = signedIn(call);
    // Announcements for "all" and "logged_in" pass for every signed-in account; only "verified"
    // asks for more. One can be reported only if somebody else wrote it and that author has an
    // account in this world.
    const results = current(world)
      .filter(({ visibility }) => visibility !== 'verified' || account.verifiedAt !== null)
      .map((record) => ({
        ...readerView(world, record),
        reportable:
          record.authorId !== account.id && accountById(world, record.authorId) !== undefined,
      }));
    return { results };
  },
});
