/*
 * Gives everybody the published workshops, as `publicFace` lets them be seen, and their posters.
 * Workshops for which it returns null drop out of the list.
 */
import { Answer, Refusal } from '../http/Answer';
import { endpoints } from '../http/endpoints';
import type { World } from '../world';
import { publicFace } from './publicFace';
import { workshops } from './workshops';

export const workshopEndpoints = endpoints({
  'GET /api/workshops/public-set': ({ world }) => ({
    workshops: published(world).flatMap((workshop) => publicFace(world, workshop).workshop ?? []),
  }),

  'GET /api/workshops/{id}/poster/{sha256}': ({ world, path }) => {
    // The id in the path is text, so the number is turned into text to compare.
    const workshop = published(world).find(({ id }) => String(id) === path.id);
    const poster = workshop?.poster;
    // The address names the hash of the picture, so after a new poster the old address no longer
    // answers. A workshop without a poster gets the same refusal.
    if (!poster?.bytes || poster.sha256 !== path.sha256) throw new Refusal(404, 'not_found');
    return new Answer(200, poster.bytes, { 'Content-Type': poster.type });
  },
});

const published = (world: World) => workshops(world).filter((workshop) => workshop.published);
