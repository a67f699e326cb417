import { compress, createSchedule, initialState } from '../../src/frame/encoding/sha256';

/** As many compressions as the derivation of an app lock's code takes. */
export const COMPRESSIONS = 20_000;

function bareLoop() {
  const state = initialState();
  const schedule = createSchedule();
  for (let i = 0; i < COMPRESSIONS; i++) compress(state, schedule);
}

function millisecondsOf(task: () => void): number {
  const start = Date.now();
  task();
  return Date.now() - start;
}

/** How many times longer the task takes than its bare compressions. */
export function timesBareLoop(task: () => void): number {
  // In turn, and the best of several: another program's work on this machine must not decide.
  let bare = Number.POSITIVE_INFINITY;
  let whole = Number.POSITIVE_INFINITY;
  for (let round = 0; round < 5; round++) {
    bare = Math.min(bare, millisecondsOf(bareLoop));
    whole = Math.min(whole, millisecondsOf(task));
  }
  return whole / bare;
}
