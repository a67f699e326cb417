import type { World } from './world';

/**
 * What one feature's server knows, kept beside the world that it belongs to: a feature reads and
 * changes its own part without the world having to know every feature.
 */
export function worldState<State>(start: (world: World) => State): (world: World) => State {
  const states = new WeakMap<World, State>();
  return (world) => {
    let state = states.get(world);
    if (state === undefined) {
      state = start(world);
      states.set(world, state);
    }
    return state;
  };
}
