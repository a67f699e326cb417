/*
 * Suggests at most 20 cities by the start of their name; query and names go through the same
 * plainText first.
 */
import { endpoints } from '../http/endpoints';
import { plainText } from '../plainText';
import { cities } from '../worlds/cities';

const MOST = 20;

export const cityEndpoints = endpoints({
  'GET /api/cities': ({ query }) => {
    const start = plainText(query.get('q') ?? '');
    return cities.filter(({ name }) => plainText(name).startsWith(start)).slice(0, MOST);
  },
});
