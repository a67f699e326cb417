import type { Route } from './route';

/** A screen in the stack. Its name is that of its file, as in "meetings/[slotId]". */
export interface OpenScreen {
  key: string;
  name: string;
  params?: Record<string, unknown>;
}

const PART = /\[(\w+)\]/g;

/** The reading that is meant where a route names none: its series, and its day as "1224". */
interface TodaysReading {
  source: string | undefined;
  mmdd: string;
}

/** The newest open screen that the route is about, with the parameters that it now has to read. */
export function findOpenScreen(
  screens: readonly OpenScreen[],
  { path, params: asked = {} }: Route,
  { source, mmdd }: TodaysReading,
): Required<OpenScreen> | null {
  const about = screens.filter((screen) => {
    // Today's reading has led on to the address of its series and day.
    const meant = path === '/readings/today' ? `/readings/${source}/${asked.day ?? mmdd}` : path;
    return [path, meant].includes(pathOf(screen));
  });
  const found = about.at(-1);
  if (!found) return null;
  const { key, name, params = {} } = found;
  const address = [...name.matchAll(PART)].map(([, part = '']) => [part, params[part]]);
  return { key, name, params: { ...Object.fromEntries(address), ...asked } };
}

const pathOf = ({ name, params = {} }: OpenScreen) =>
  `/${name.replace(/\/index$/, '').replace(PART, (_, part) => String(params[part]))}`;
