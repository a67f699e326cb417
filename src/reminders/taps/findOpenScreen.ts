import type { Route } from './route';

/** A screen in the stack. Its name is that of its file, as in "meetings/[slotId]". */
export interface OpenScreen {
  key: string;
  name: string;
  params?: Record<string, unknown>;
}

const PART = /\[(\w+)\]/g;

/**
 * The newest open screen that the route is about, with the parameters that it now has to read.
 * `today`: the day whose reading is meant where the route names none, as "1224".
 */
export function findOpenScreen(
  screens: readonly OpenScreen[],
  { path, params: asked = {} }: Route,
  today: string,
): Required<OpenScreen> | null {
  const about = screens.filter((screen) => {
    // Today's reading has led on to the address of its series and day.
    const isReading = path === '/readings/today' && screen.name === 'readings/[source]/[mmdd]';
    return pathOf(screen) === path || (isReading && screen.params?.mmdd === (asked.day ?? today));
  });
  const found = about.at(-1);
  if (!found) return null;
  const { key, name, params = {} } = found;
  const address = [...name.matchAll(PART)].map(([, part = '']) => [part, params[part]]);
  return { key, name, params: { ...Object.fromEntries(address), ...asked } };
}

const pathOf = ({ name, params = {} }: OpenScreen) =>
  `/${name.replace(/\/index$/, '').replace(PART, (_, part) => String(params[part]))}`;
