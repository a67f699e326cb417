/*
 * Runs a control by the name in the path, with the JSON array of the body as its arguments after
 * the world.
 */
import { Answer } from '../http/Answer';
import { endpoints } from '../http/endpoints';
import type { World } from '../world';
import { controls } from './controls';

type AnyControl = (world: World, ...values: unknown[]) => unknown;

export const controlEndpoints = endpoints({
  'POST /control/{name}': ({ world, path, body }) => {
    // A Map finds only the controls' own names, not inherited ones such as "toString".
    const control = new Map<string, AnyControl>(Object.entries(controls) as never).get(path.name);
    if (!control) return new Answer(404, `There is no control ${path.name}`);
    try {
      return control(world, ...JSON.parse(body.toString()));
    } catch (error) {
      return new Answer(400, String(error));
    }
  },
});
