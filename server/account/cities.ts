import { endpoints } from '../http/endpoints';
import { cities } from '../worlds/cities';

const MOST = 20;

export const cityEndpoints = endpoints({
  'GET /api/cities': ({ query }) => {
    const start = plain(query.get('q') ?? '');
    return cities.filter(({ name }) => plain(name).startsWith(start)).slice(0, MOST);
  },
});

/** People type "lodz" and mean "Łódź". */
const plain = (text: string) =>
  text.trim().toLowerCase().replaceAll('ł', 'l').normalize('NFD').replace(/\p{M}/gu, '');
