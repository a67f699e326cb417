import { compress, createSchedule, initialState } from '../../src/frame/encoding/sha256';
import { timesAsLong } from './timesAsLong';

/** As many compressions as the derivation of an app lock's code takes. */
export const COMPRESSIONS = 20_000;

function bareLoop() {
  const state = initialState();
  const schedule = createSchedule();
  for (let i = 0; i < COMPRESSIONS; i++) compress(state, schedule);
}

/** How many times longer the task takes than its bare compressions. */
export const timesBareLoop = (task: () => void) => timesAsLong(task, bareLoop);
