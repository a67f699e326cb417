import { endpoints } from '../http/endpoints';

const MOST = 20;

export const cityEndpoints = endpoints({
  'GET /api/cities': ({ world, query }) => {
    const start = plain(query.get('q') ?? '');
    return world.cities.filter(({ name }) => plain(name).startsWith(start)).slice(0, MOST);
  },
});

/** People type "lodz" and mean "Łódź". */
const plain = (text: string) =>
  text.trim().toLowerCase().replaceAll('ł', 'l').normalize('NFD').replace(/\p{M}/gu, '');
