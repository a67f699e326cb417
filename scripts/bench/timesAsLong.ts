export function millisecondsOf(task: () => void): number {
  const start = Date.now();
  task();
  return Date.now() - start;
}

/** How many times longer the task takes than the yardstick. Each should take 50 ms or more. */
export function timesAsLong(task: () => void, yardstick: () => void): number {
  // In turn, and the best of several: another program's work on this machine must not decide.
  let shortest = Number.POSITIVE_INFINITY;
  let shortestYardstick = Number.POSITIVE_INFINITY;
  for (let round = 0; round < 5; round++) {
    shortestYardstick = Math.min(shortestYardstick, millisecondsOf(yardstick));
    shortest = Math.min(shortest, millisecondsOf(task));
  }
  return shortest / shortestYardstick;
}
